/*
 * Computes the contrast between letters and their ground for each palette and demands at least
 * 4.5. Translucent colours are first laid over what is behind them, then both sides become a
 * brightness, and the two are compared as a ratio. Pairs that fall short are gathered by name, so
 * a failure tells which ones are too faint.
 */
import { createTheme, PALETTE_NAMES, palettes } from '../tokens'
import { themeOf } from './SecondDesignTheme'

type Color = [number, number, number]

/** A colour as it looks on what lies behind it. */
function over(text: string, [red, green, blue]: Color): Color {
  const hex = /^#(..)(..)(..)$/.exec(text)
  if (hex) return hex.slice(1).map(part => Number.parseInt(part, 16)) as Color
  // Reads the numbers of an rgb or rgba text in order. Without a fourth one alpha is 1 and the
  // ground does not show through. White at alpha 0.7 over black gives 255 * 0.7 = 178.5 per
  // channel.
  const [r = 0, g = 0, b = 0, alpha = 1] = (text.match(/[\d.]+/g) ?? []).map(Number)
  const mix = (front: number, back: number) => front * alpha + back * (1 - alpha)
  return [mix(r, red), mix(g, green), mix(b, blue)]
}

function brightness(color: Color) {
  // Undoes the sRGB curve before the channels are weighted. Dark channels take its straight part,
  // where 3295 is 255 * 12.92 rounded, so one division does both steps.
  const [r, g, b] = color.map(part =>
    part / 255 <= 0.04 ? part / 3295 : ((part / 255 + 0.055) / 1.055) ** 2.4,
  )
  return 0.2126 * (r as number) + 0.7152 * (g as number) + 0.0722 * (b as number)
}

function contrast(text: string, ground: Color) {
  // Sorting puts the brighter one first, so the ratio is never below 1, whether the letters are
  // light or dark.
  const [light, dark] = [brightness(over(text, ground)), brightness(ground)].sort((a, b) => b - a)
  return ((light as number) + 0.05) / ((dark as number) + 0.05)
}

test.each(PALETTE_NAMES)('small letters can be read on the cards and buttons of the palette "%s"', name => {
  const palette = palettes[name]
  const { colors } = themeOf(createTheme(palette, 'v2'), palette)
  const { background, brand, interactive, status, text } = colors
  // Nothing of a page is lighter than its upper edge.
  const card = over(background.surfaceElevated, over(palette.background.gradientTop, [0, 0, 0]))
  // Each ground here is already flattened to an opaque colour, because `contrast` lays only the
  // letters over it.
  const pairs: [string, string, Color][] = [
    ['text', text.primary, card],
    ['secondary text', text.secondary, card],
    ['placeholder', text.muted, over(background.surfaceElevated, card)],
    ['link', text.link, card],
    ['chosen', interactive.buttonCtaText, over(interactive.buttonCta, card)],
    ['save', '#000000', over(status.success, card)],
    ['delete', '#FFFFFF', over(status.error, card)],
    ['back', '#FFFFFF', over(brand.primary, card)],
  ]
  const weak = pairs.filter(([, letters, ground]) => contrast(letters, ground) < 4.5)
  expect(weak.map(([what]) => what)).toEqual([])
})
