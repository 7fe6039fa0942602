import { Logger } from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { FONT_NAMES, type FontName, fonts } from '@/platform/fonts'

const LIMIT_MS = 5000

/** What the start-up route draws with. The browser fetches the other faces while it is on show. */
const FIRST_FACES: readonly FontName[] = ['Fredoka-SemiBold', 'Nunito-Regular']

async function load(names: readonly FontName[]) {
  try {
    await withTimeLimit(fonts.load(names), LIMIT_MS, 'Loading the fonts took too long')
  } catch (error) {
    // Text in the system's face is better than none.
    Logger.warn('[App]', 'Font faces missing', error)
  }
}

/** Resolves when the first screen can be drawn, whatever became of the fonts. */
export async function loadStartFonts(waitForAll: boolean): Promise<void> {
  if (waitForAll) return load(FONT_NAMES)
  await load(FIRST_FACES)
  void load(FONT_NAMES.filter(name => !FIRST_FACES.includes(name)))
}
