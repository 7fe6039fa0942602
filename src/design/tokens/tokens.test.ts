/*
 * Checks the pure steps from palette to tokens: fading, gradient texts, the grey for missing
 * names, and the colour notations that rgbaOf accepts.
 */
import { createTheme } from './createTheme'
import { guardTheme } from './guardTheme'
import { defaultPalette, v1AsV2Palette } from './palettes'
import { rgbaOf } from './rgbaOf'

test('a palette becomes tokens: derived colours and gradient texts', () => {
  const { text, ball, screen, cta, flare } = createTheme(defaultPalette, 'v2')
  expect([text.tertiary, text.caption, ball.glowFalloff]).toEqual([
    'rgba(184,164,255,0.75)',
    'rgba(184,164,255,0.7)',
    'rgba(255,199,44,0.2)',
  ])
  expect([screen.appBackground, cta.orbGradient, flare.gradient]).toEqual([
    'linear-gradient(180deg, #7B4FFF 0%, #5829E8 30%, #3D1F8F 100%)',
    'radial-gradient(circle at 35% 30%, #F5CE68 0%, #C28C00 100%)',
    'linear-gradient(135deg, #EC6BC4 0%, #D070D8 100%)',
  ])
  expect(createTheme(v1AsV2Palette, 'v1').text.tertiary).toBe('rgba(255,255,255,0.75)')
})

test('a missing token reads as grey, at any depth', () => {
  // The cast lets the test read names that the type rules out.
  const tokens = guardTheme(createTheme(defaultPalette, 'v2')) as unknown as Record<
    string,
    Record<string, string>
  >
  expect(tokens.text?.muted).toBe('rgba(128,128,128,0.5)')
  // A missing group reads as the grey text itself, not as an object, so names looked up inside it
  // are not guarded.
  expect(tokens.banner).toBe('rgba(128,128,128,0.5)')
  expect(tokens.text?.primary).toBe('#FFF8DC')
})

// One row for each notation. In the last, only the part from the final comma on is replaced, so
// the earlier spaces stay.
test.each([
  ['#B8A4FF', 'rgba(184,164,255,0.5)'],
  ['rgb(10,20,30)', 'rgba(10,20,30,0.5)'],
  ['rgba(255, 255, 255, 0.85)', 'rgba(255, 255, 255,0.5)'],
])('%s at half opacity', (color, faded) => expect(rgbaOf(color, 0.5)).toBe(faded))
