import { Platform } from 'react-native'
import { arrivesMeanwhile, firstPage } from '@/components/start'
import { Logger } from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { FONT_NAMES, type FontName, fonts } from '@/platform/fonts'

const LIMIT_MS = 5000

/** A newcomer's browser begins with the age question, and asks for these before it has read the scripts. */
const AGE_GATE: readonly FontName[] = ['Fredoka-Bold', 'Nunito-Bold', 'Nunito-Medium']
const LOGO: readonly FontName[] = ['Fredoka-SemiBold', 'Nunito-Regular']
/** Text that changes its face moves what stands around it. */
const HOME: readonly FontName[] = [...AGE_GATE, 'Fredoka-Medium', 'Nunito-SemiBold']

async function load(names: readonly FontName[]) {
  try {
    await withTimeLimit(fonts.load(names), LIMIT_MS, 'Loading the fonts took too long')
  } catch (error) {
    // Text in the system's face is better than none.
    Logger.warn('[App]', 'Font faces missing', error)
  }
}

/** Resolves when the first page can be drawn, whatever became of the fonts. */
export async function loadStartFonts(): Promise<void> {
  if (Platform.OS !== 'web') return load(FONT_NAMES)
  const [first, next] = arrivesMeanwhile() ? [AGE_GATE, LOGO] : [LOGO, HOME]
  await load(first)
  void firstPage.seen.then(() => load(next))
  void firstPage.seen.then(fonts.completeEmoji)
}
