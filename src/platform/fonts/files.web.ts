/** The phone's faces as `scripts/fonts.mjs` packs them for browsers. */
export const FONT_FILES = {
  'Fredoka-Regular': require('../../../assets/fonts/web/Fredoka-Regular.woff2'),
  'Fredoka-Medium': require('../../../assets/fonts/web/Fredoka-Medium.woff2'),
  'Fredoka-SemiBold': require('../../../assets/fonts/web/Fredoka-SemiBold.woff2'),
  'Fredoka-Bold': require('../../../assets/fonts/web/Fredoka-Bold.woff2'),
  'Nunito-Regular': require('../../../assets/fonts/web/Nunito-Regular.woff2'),
  'Nunito-Medium': require('../../../assets/fonts/web/Nunito-Medium.woff2'),
  'Nunito-SemiBold': require('../../../assets/fonts/web/Nunito-SemiBold.woff2'),
  'Nunito-Bold': require('../../../assets/fonts/web/Nunito-Bold.woff2'),
  'Nunito-Italic': require('../../../assets/fonts/web/Nunito-Italic.woff2'),
  'Nunito-MediumItalic': require('../../../assets/fonts/web/Nunito-MediumItalic.woff2'),
  'Nunito-SemiBoldItalic': require('../../../assets/fonts/web/Nunito-SemiBoldItalic.woff2'),
  'Nunito-BoldItalic': require('../../../assets/fonts/web/Nunito-BoldItalic.woff2'),
}

/**
 * These names must match the phone's table, since callers ask for a face by the same `FontName` on
 * either platform. In the browser each one also becomes a font family: "Nunito-Bold" is registered
 * as a `FontFace` of that name. The list decides which faces are announced before somebody asks
 * for one.
 */
export const FONT_NAMES = Object.keys(FONT_FILES) as (keyof typeof FONT_FILES)[]
