import { AppStart, arrivesMeanwhile, isNewcomer } from '@/components/start'
import { keepAsking, Logger } from '@/core'
import { preparePatterns } from '@/game'
import { clock, withTimeLimit } from '@/platform/clock'
import { offline } from '@/platform/offline'
import { QueueManager } from '@/playback'
import { prepareWords } from '@/words'
import {
  connect,
  downloadFirstBeats,
  downloadMissedBeats,
  playDownloadedBeats,
  TAG,
  type Tell,
} from './prepareBeats'
import { startManagers } from './startManagers'
import { tellLoss } from './tellLoss'

const MANAGERS_LIMIT_MS = 10_000

/** What a silent line does not bring comes later: the app opens without it. */
const PATIENCE_MS = 5000
const atMost = (work: Promise<void>) => Promise.race([work, clock.sleep(PATIENCE_MS)])

/** Rhymes, keywords and patterns; without them the app still opens. */
async function prepareGame() {
  const startedAt = Date.now()
  const outcomes = await Promise.allSettled([prepareWords(), preparePatterns()])
  for (const outcome of outcomes) {
    if (outcome.status === 'rejected') console.warn(`${TAG} Manager preload error:`, outcome.reason)
  }
  Logger.info(TAG, 'Manager preload complete', { durationMs: Date.now() - startedAt })
}

async function startFirstRun(tell: Tell) {
  const connected = connect(tell)
  // On a slow line the tutorial's beat goes before the words of the first game.
  if (arrivesMeanwhile()) await connected
  await Promise.all([connected, prepareGame()])
  tell('Preparing onboarding...')
  keepAsking(offline.keepAppOnDevice)
  await downloadFirstBeats()
}

async function startAgain(tell: Tell) {
  const game = atMost(prepareGame())
  await atMost(connect(tell))
  // In a new window the app goes on with what it played in the last one.
  if (QueueManager.getCurrentTrack() === null) await playDownloadedBeats(tell)
  await game
  keepAsking(offline.keepAppOnDevice)
  await downloadMissedBeats()
}

/** Brings the app up and tells how far it is. Rejects when it cannot be used at all. */
export async function startUp(tell: Tell): Promise<void> {
  const managers = startManagers()
  try {
    await withTimeLimit(managers, MANAGERS_LIMIT_MS, 'The app took too long to start')
  } catch (error) {
    // A very slow device goes on by itself once it has come so far.
    managers.then(
      () => AppStart.getState().failure && AppStart.restart(),
      () => {},
    )
    throw error
  }
  void tellLoss()
  const start = isNewcomer() ? startFirstRun : startAgain
  const rest = start(tell).catch(error => {
    console.error(`${TAG} Error during initialization:`, error)
  })
  if (!arrivesMeanwhile()) await rest
}
