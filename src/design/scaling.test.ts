/*
 * Checks how sizes follow the window, with `Dimensions.get` stubbed to report a chosen width and
 * height before each calculation.
 */
import { Dimensions } from 'react-native'
import { applyScaling, ms } from './scaling'

const setWindow = (width: number, height = 844) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 })

// At 360 wide, 100 would be 92.3 in full proportion; half of that change gives 96.15, so 96. The
// rows for 800 and 1440 agree because wider windows count as 800. Halves round upwards, which
// takes -29.5 to -29.
test.each([
  [390, 2.5, undefined, 3],
  [390, -29.5, undefined, -29],
  [360, 100, undefined, 96],
  [360, 14, 0.8, 13],
  [360, -28, undefined, -27],
  [768, 100, undefined, 148],
  [800, 44, undefined, 67],
  [1440, 44, undefined, 67],
])('in a window %i wide, %d by factor %s becomes %i', (width, size, factor, expected) => {
  setWindow(width)
  expect(ms(size, factor)).toBe(expected)
})

test('a theme is scaled group by group and the original is left alone', () => {
  setWindow(768)
  const theme = {
    id: 'any',
    typography: { sizes: { xs: 10, hero: 48 }, weight: '600' },
    spacing: { sm: 8, unit: 'dp' },
    iconSizes: { md: 24 },
    borderRadius: { pill: 9999, card: 12.5 },
    components: { button: { heights: { md: 44 }, padding: { md: { vertical: 14, horizontal: 24 } } } },
  }
  const scaled = applyScaling(theme)
  expect(scaled.typography).toEqual({ sizes: { xs: 13, hero: 64 }, weight: '600' })
  expect(scaled.spacing).toEqual({ sm: 12, unit: 'dp' })
  // Factor 0 keeps a radius from scaling but still rounds it, so 12.5 becomes 13.
  expect(scaled.borderRadius).toEqual({ pill: 9999, card: 13 })
  expect(scaled.components.button.padding).toEqual({ md: { vertical: 21, horizontal: 36 } })
  expect(theme.typography.sizes.xs).toBe(10)

  setWindow(200)
  // By the factor of 0.35 the size would be 8.3 and round to 8; the minimum for type lifts it to
  // 9.
  expect(applyScaling(theme).typography.sizes.xs).toBe(9)
})

test('a phone on its side keeps its sizes', () => {
  setWindow(844, 390)
  // The height limits the counted width to 390 * 1.2 = 468, so full proportion would give 120 and
  // half of the change gives 110.
  expect(ms(100)).toBe(110)
})
