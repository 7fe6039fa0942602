/*
 * Checks the flattening of a colour tree against a real theme.
 */
import { getTheme } from '@/design'
import { flattenColors } from './flattenColors'

test('lists every colour text of the theme under its path', () => {
  const labels = flattenColors(getTheme('purple-yellow').colors).map(({ label }) => label)
  // Tied to this theme's tokens: adding or removing a colour there changes the count.
  expect(labels).toHaveLength(54)
  expect(labels).toEqual(expect.arrayContaining(['brand.logo.light', 'background.gradientStops[2]']))
  expect(labels.join()).not.toMatch(/cellInteriorAlpha|rowOpacityStops/)
})
