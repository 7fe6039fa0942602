/*
 * Tells whether a stored value is a colour and builds a complete hero gradient from whatever part
 * of one was stored.
 */
import type { Announcement, HeroGradient } from './types'
import { gradientOf } from './vocabulary'

/**
 * Anchored at both ends, so a value like 'url(x)' or a colour with more text behind it is refused.
 */
const COLOR = /^(#[0-9a-f]{6}|rgba?\([\d\s.,%]+\))$/i

export const isColor = (value: unknown): value is string =>
  typeof value === 'string' && COLOR.test(value.trim())

/** A colour that is none falls back to the category's own. */
export function heroGradientOf(stored: Announcement['heroGradient'], category: string): HeroGradient {
  const usual = gradientOf(category)
  // Each colour is chosen by itself: a bad from does not cost a good to.
  const pick = (key: keyof HeroGradient) => {
    const color = stored?.[key]
    return isColor(color) ? color : usual[key]
  }
  return { from: pick('from'), to: pick('to'), accent: pick('accent') }
}
