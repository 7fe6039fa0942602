/** Fredoka without its kerning after a space, which swallowed the gap in “Your Vibe”. */
export const FONT_FILES = {
  'Fredoka-Regular': require('../../../assets/fonts/Fredoka-Regular.ttf'),
  'Fredoka-Medium': require('../../../assets/fonts/Fredoka-Medium.ttf'),
  'Fredoka-SemiBold': require('../../../assets/fonts/Fredoka-SemiBold.ttf'),
  'Fredoka-Bold': require('../../../assets/fonts/Fredoka-Bold.ttf'),
  'Nunito-Regular': require('../../../assets/fonts/Nunito-Regular.ttf'),
  'Nunito-Medium': require('../../../assets/fonts/Nunito-Medium.ttf'),
  'Nunito-SemiBold': require('../../../assets/fonts/Nunito-SemiBold.ttf'),
  'Nunito-Bold': require('../../../assets/fonts/Nunito-Bold.ttf'),
  'Nunito-Italic': require('../../../assets/fonts/Nunito-Italic.ttf'),
  'Nunito-MediumItalic': require('../../../assets/fonts/Nunito-MediumItalic.ttf'),
  'Nunito-SemiBoldItalic': require('../../../assets/fonts/Nunito-SemiBoldItalic.ttf'),
  'Nunito-BoldItalic': require('../../../assets/fonts/Nunito-BoldItalic.ttf'),
}

/**
 * `Object.keys` answers plain strings; the cast gives back the exact names, which holds because
 * the table is a literal with no other keys. The list follows the table, so a face added there is
 * loaded with the first page too. `FontName` comes from these keys as well.
 */
export const FONT_NAMES = Object.keys(FONT_FILES) as (keyof typeof FONT_FILES)[]
