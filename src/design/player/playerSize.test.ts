import { Dimensions } from 'react-native'
import { playerBottom, playerHeight, playerPadding } from './playerSize'

const setWindow = (width: number, height: number) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 })

test.each([
  [
    390,
    844,
    { mini: 90, large: 211, micro: 70, classicModeMini: 101, classicModePaused: 253, fullWidthBottom: 100 },
  ],
  [
    412,
    915,
    { mini: 90, large: 218, micro: 70, classicModeMini: 110, classicModePaused: 275, fullWidthBottom: 100 },
  ],
  [
    360,
    640,
    { mini: 77, large: 160, micro: 64, classicModeMini: 77, classicModePaused: 192, fullWidthBottom: 84 },
  ],
  [
    844,
    390,
    { mini: 47, large: 68, micro: 39, classicModeMini: 68, classicModePaused: 68, fullWidthBottom: 84 },
  ],
] as const)('in a window of %i x %i', (width, height, expected) => {
  setWindow(width, height)
  const heights = Object.keys(expected).map(size => [size, playerHeight(size as keyof typeof expected, true)])
  expect(Object.fromEntries(heights)).toEqual(expected)
})

test('the first design lets the large player grow a little higher', () => {
  setWindow(412, 915)
  expect(playerHeight('large', false)).toBe(229)
})

test('a screen leaves free what the player covers', () => {
  setWindow(390, 844)
  const around = { isV2: true, bottomInset: 34, gap: 12, extraBottomOffset: 0, isTight: false }
  expect(playerPadding('none', { ...around, bottomInset: 0 })).toBe(20)
  expect(playerPadding('mini', around)).toBe(90 + 34 + 36)
  expect(playerPadding('large', around)).toBe(211 + 34)
  expect(playerPadding('classicModeMini', around)).toBe(101 + 34 + 15 + 48)
  expect(playerPadding('classicModeMini', { ...around, isTight: true })).toBe(101 + 34 + 15)
  expect(playerPadding('classicModeMini', { ...around, isV2: false })).toBe(101 + 34 + 15)
  expect(playerBottom('classicModeMini', { ...around, extraBottomOffset: -80 })).toBe(34 + 48)
})
