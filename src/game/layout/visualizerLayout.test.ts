/*
 * Pins the measures that both layout functions give for fixed windows without a bottom inset.
 */
import { breakpointOf } from '@/design'
import { firstDesignLayout, secondDesignLayout } from './visualizerLayout'

const sized = (width: number, height: number) => ({
  width,
  height,
  breakpoint: breakpointOf(width),
  bottomInset: 0,
})

test('rows of the first design', () => {
  // With an ms that changes nothing, the padding is 844 / 2 - 2.5 * 54 - 2 = 285.
  expect(firstDesignLayout(sized(390, 844), size => size)).toEqual({
    isV2: false,
    bottomPadding: 285,
    barHeight: 54,
    cellHeight: 47,
    beatsMargin: 18,
    barMargin: 2,
  })
})

test.each([
  [390, 844, [350, 39, 34, 13, 1, 26, 26, 56, 324]],
  [800, 1280, [720, 73, 63, 24, 3, 35, 48, 104, 455]],
  [1440, 900, [675, 68, 59, 23, 3, 34, 45, 97, 277]],
  [2000, 2400, [1800]],
  [4, 600, [4, 0, 0, 0, 1]],
])('stage of the second design in a window of %i by %i', (width, height, expected) => {
  const it = secondDesignLayout(sized(width, height))
  // The order must match the table's columns, since a shorter expected list checks only the
  // leading measures: [1800] checks the stage width alone.
  const measures = [it.stageWidth, it.barHeight, it.cellHeight, it.beatsMargin, it.barMargin]
  const more = [it.ballSize, it.bounceHeight, it.topBuffer, it.bottomPadding]
  expect([...measures, ...more].slice(0, expected.length)).toEqual(expected)
})
