import { preparePatterns } from '@/game'
import { withTimeLimit } from '@/platform/clock'
import { prepareWords } from '@/words'
import { PlaybackState } from './PlaybackState'
import { connect, downloadCatalogue, playDownloadedBeats } from './prepareBeats'
import { startManagers } from './startManagers'

const MANAGERS_LIMIT_MS = 10_000

/** Rhymes and keywords load beside everything else; without them the app still opens. */
async function prepareGame() {
  const outcomes = await Promise.allSettled([prepareWords(), preparePatterns()])
  for (const outcome of outcomes) {
    if (outcome.status === 'rejected') console.warn('[SplashScreen] Manager preload error:', outcome.reason)
  }
}

/** Brings the app up and tells how far it is. Rejects when it cannot be used at all. */
export async function startUp(tell: (status: string) => void): Promise<{ isFirstRun: boolean }> {
  await withTimeLimit(startManagers(), MANAGERS_LIMIT_MS, 'The app took too long to start')
  const isFirstRun = !PlaybackState.getState().stats.hasCompletedOnboarding
  const game = prepareGame()
  try {
    await connect(tell)
    if (isFirstRun) {
      await game
      tell('Preparing onboarding...')
      await downloadCatalogue()
    } else await playDownloadedBeats(tell)
  } catch (error) {
    console.error('[SplashScreen] Error during initialization:', error)
  }
  await game
  return { isFirstRun }
}
