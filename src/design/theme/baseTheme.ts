/*
 * Holds the literal values of the first design and derives the `Theme` type from them, so one
 * object is both the data and the schema. Two helpers build the repeated shapes of font faces and
 * shadows. The theme that screens receive is a copy of this object, scaled in themes.ts, so the
 * numbers here are not the final sizes. validateTheme keeps its own list of token paths, which has
 * to follow by hand when tokens are added or renamed here.
 */
import { withFallback } from '../type/typography'
import { colors } from './colors'

/**
 * Keeps the weight names and passes each face through withFallback. Object.fromEntries widens the
 * keys to string; the cast brings back the exact names, so a misspelt weight still fails to
 * compile.
 */
const withFallbacks = <Faces extends Record<string, string>>(faces: Faces) =>
  Object.fromEntries(Object.entries(faces).map(([weight, face]) => [weight, withFallback(face)])) as Record<
    keyof Faces,
    string
  >

/**
 * The offset is vertical only, as width is fixed at 0. For `md` shadowStyle makes "0px 2px 4px"
 * and the colour at opacity 0.2; it does not read elevation. An opacity of 0, as in `none`, gives
 * an empty style there.
 */
const shadow = (
  shadowColor: string,
  height: number,
  shadowOpacity: number,
  shadowRadius: number,
  elevation: number,
) => ({ shadowColor, shadowOffset: { width: 0, height }, shadowOpacity, shadowRadius, elevation })

/** Everything the first design is styled with. Sizes are for a window 390 wide. */
export const baseTheme = {
  id: 'base',
  name: 'Base Theme',
  version: 2,
  colors,
  typography: {
    fonts: { heading: 'Fredoka', body: 'Nunito', mono: 'monospace' },
    fontWeights: {
      heading: withFallbacks({
        regular: 'Fredoka-Regular',
        medium: 'Fredoka-Medium',
        semibold: 'Fredoka-SemiBold',
        bold: 'Fredoka-Bold',
      }),
      body: withFallbacks({
        regular: 'Nunito-Regular',
        medium: 'Nunito-Medium',
        semibold: 'Nunito-SemiBold',
        bold: 'Nunito-Bold',
        italic: 'Nunito-Italic',
        mediumItalic: 'Nunito-MediumItalic',
        semiboldItalic: 'Nunito-SemiBoldItalic',
        boldItalic: 'Nunito-BoldItalic',
      }),
    },
    sizes: { xs: 10, sm: 12, md: 14, lg: 16, xl: 18, '2xl': 20, '3xl': 24, '4xl': 28, '5xl': 32, hero: 48 },
  },
  spacing: { xs: 2, sm: 4, md: 8, lg: 12, xl: 16, '2xl': 20, '3xl': 24, '4xl': 32, '5xl': 40 },
  borderRadius: { none: 0, xs: 2, sm: 4, md: 8, lg: 12, xl: 16, '2xl': 20, pill: 9999 },
  shadows: {
    none: shadow('transparent', 0, 0, 0, 0),
    sm: shadow('#FFFFFF', 1, 0.15, 2, 1),
    md: shadow('#FFFFFF', 2, 0.2, 4, 2),
    lg: shadow('#FFFFFF', 4, 0.25, 8, 4),
    xl: shadow('#FFFFFF', 8, 0.3, 16, 8),
    glow: {
      gold: shadow('#FBBF24', 4, 0.4, 12, 4),
      purple: shadow('#8B3CFF', 4, 0.35, 10, 3),
      green: shadow('#10B981', 4, 0.35, 10, 3),
    },
  },
  /** Durations in milliseconds. */
  backgroundEffect: {
    rings: {
      type: 'floatingRings',
      color: 'rgba(255, 255, 255, 0.08)',
      borderWidth: 3,
      count: 4,
      minSize: 200,
      maxSize: 1000,
      speed: 30_000,
    },
    lightSweep: {
      color: 'rgba(255, 255, 255, 0.024)',
      width: 60,
      duration: 18_000,
      pause: 8000,
      initialDelay: 3000,
    },
    glows: [
      { xRatio: 0.2, yRatio: 0.25, size: 300, color: 'rgba(139, 60, 255, 0.08)' },
      { xRatio: 0.8, yRatio: 0.5, size: 350, color: 'rgba(251, 191, 36, 0.05)' },
      { xRatio: 0.4, yRatio: 0.75, size: 280, color: 'rgba(139, 60, 255, 0.06)' },
    ],
    stars: { color: 'rgba(255, 255, 255, 0.6)', count: 10, minSize: 2, maxSize: 5 },
  },
  iconSizes: { sm: 16, md: 20, lg: 24, xl: 28, '2xl': 32 },
  opacity: { disabled: 0.5, muted: 0.3, pressed: 0.7, subtle: 0.65 },
  borderWidth: { thin: 1, medium: 2, thick: 3 },
  components: {
    button: {
      heights: { xs: 28, sm: 32, md: 44, lg: 52 },
      padding: {
        xs: { vertical: 4, horizontal: 12 },
        sm: { vertical: 8, horizontal: 16 },
        md: { vertical: 14, horizontal: 24 },
        lg: { vertical: 16, horizontal: 32 },
      },
    },
  },
}

/**
 * Inferred without `as const`, so colours are plain strings and sizes plain numbers: another theme
 * may change values but must keep the keys.
 */
export type Theme = typeof baseTheme
