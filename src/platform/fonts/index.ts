/*
 * Loads the phone's fonts by name through expo-font; the first page waits for all of them, not for
 * a smaller set.
 */
import { loadAsync } from 'expo-font'
import { FONT_FILES, FONT_NAMES } from './files'
import type { Fonts } from './types'

export { FONT_FILES, FONT_NAMES } from './files'
export type { FontName } from './types'

export const fonts: Fonts = {
  loadFirstPage: () => fonts.load(FONT_NAMES),
  load: names => loadAsync(Object.fromEntries(names.map(name => [name, FONT_FILES[name]]))),
  onFailure() {}, // they come with the app
  completeEmoji() {},
}
