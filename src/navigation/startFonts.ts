import { Platform } from 'react-native'
import { arrivesMeanwhile, firstPage } from '@/components/start'
import { keepAsking, Logger } from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { FONT_NAMES, type FontName, fonts } from '@/platform/fonts'

const LIMIT_MS = 5000

const LOGO: readonly FontName[] = ['Fredoka-SemiBold', 'Nunito-Regular']
const HOME: readonly FontName[] = ['Fredoka-Bold', 'Nunito-Bold', 'Nunito-Medium']
/** Text that changes its face moves what stands around it. */
const MORE: readonly FontName[] = ['Fredoka-Medium', 'Nunito-SemiBold']

async function inTime(loading: Promise<void>) {
  try {
    await withTimeLimit(loading, LIMIT_MS, 'Loading the fonts took too long')
  } catch (error) {
    // Text in the system's face is better than none.
    Logger.warn('[App]', 'Font faces missing', error)
  }
}

/** Resolves when the first page can be drawn, whatever became of the fonts. */
export async function loadStartFonts(): Promise<void> {
  if (Platform.OS !== 'web') return inTime(fonts.load(FONT_NAMES))
  fonts.onFailure(loadMissing => keepAsking(loadMissing, { hasFailed: true }))
  const beginsWithLogo = !arrivesMeanwhile()
  await inTime(beginsWithLogo ? fonts.load(LOGO) : fonts.loadFirstPage())
  void firstPage.seen.then(() => inTime(fonts.load(beginsWithLogo ? [...HOME, ...MORE] : LOGO)))
}

/** For what people write. The first page does without, and the tutorial's code comes first. */
export function completeFonts(): Promise<void> {
  fonts.completeEmoji()
  return inTime(fonts.load(HOME))
}
