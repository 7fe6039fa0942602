/*
 * Checks the arithmetic that puts the popup over, under or inside the window's edges for a
 * phone-sized window.
 */
import { placeWordPopup } from './placeWordPopup'

const phone = { width: 390, height: 844 }
const word = (x: number, y: number) => ({ x, y, width: 76, height: 36 })

test.each([
  ['above the word', word(150, 400), { left: 88, top: 291, isAbove: true, caretLeft: 91 }],
  ['below a word near the top', word(150, 60), { top: 100, isAbove: false }],
  ['whole at the left edge', word(-20, 400), { left: 8, caretLeft: 18 }],
  ['whole at the right edge', word(320, 400), { left: 182, caretLeft: 164 }],
  ['whole over a word that is scrolled out below', word(150, 1000), { top: 731 }],
  ['whole under a word that is scrolled out above', word(150, -200), { top: 8 }],
])('the popup stands %s', (_, anchor, expected) =>
  expect(placeWordPopup({ anchor, height: 105, window: phone })).toMatchObject(expected),
)

// Above would start at 90 - 4 - 105 = -19 and below at 130, so the top is held to 200 - 105 - 8 =
// 87, over the word at 90 to 126.
test('in a window with room on neither side it covers the word', () =>
  expect(
    placeWordPopup({ anchor: word(150, 90), height: 105, window: { width: 600, height: 200 } }),
  ).toMatchObject({ top: 87 }))
