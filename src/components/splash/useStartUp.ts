/*
 * Runs the start sequence and gives the page a status text, a failure and a way to retry.
 * `startUp` waits for the managers first, because the stats read next choose between onboarding
 * and the downloaded beats. A rejection at that stage becomes `failure`, while errors in
 * connecting or downloading are logged and the start still completes.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { preparePatterns } from '@/game'
import { withTimeLimit } from '@/platform/clock'
import { prepareWords } from '@/words'
import { PlaybackState, startManagers } from '../playback'
import { connect, downloadCatalogue, playDownloadedBeats } from './prepareBeats'

const MANAGERS_LIMIT_MS = 10_000

/** Rhymes and keywords load beside everything else; without them the app still opens. */
async function prepareGame() {
  // `allSettled` lets one load finish when the other fails.
  const outcomes = await Promise.allSettled([prepareWords(), preparePatterns()])
  for (const outcome of outcomes) {
    if (outcome.status === 'rejected') console.warn('[SplashScreen] Manager preload error:', outcome.reason)
  }
}

async function startUp(tell: (status: string) => void): Promise<{ isFirstRun: boolean }> {
  await withTimeLimit(startManagers(), MANAGERS_LIMIT_MS, 'The app took too long to start')
  const isFirstRun = !PlaybackState.getState().stats.hasCompletedOnboarding
  // Not awaited here, so that it runs alongside `connect`.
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
  // Also reached after a caught error, so the result never comes before the words and patterns
  // have settled.
  await game
  return { isFirstRun }
}

/** Brings the app up once and says how far it is. */
export function useStartUp(onDone: (result: { isFirstRun: boolean }) => void) {
  const [status, setStatus] = useState('Loading words...')
  const [failure, setFailure] = useState<string | null>(null)
  const [attempt, setAttempt] = useState(1)
  const done = useEffectEvent(onDone)

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt runs the sequence again
  useEffect(() => {
    // A run cannot be cancelled; after unmounting or a new attempt this flag makes its late
    // results count for nothing.
    let isShown = true
    startUp(text => isShown && setStatus(text)).then(
      result => isShown && done(result),
      error => isShown && setFailure(error instanceof Error ? error.message : String(error)),
    )
    return () => {
      isShown = false
    }
  }, [attempt])

  const tryAgain = () => {
    setFailure(null)
    // The new number is what makes the effect run again.
    setAttempt(attempt + 1)
  }
  return { status, failure, tryAgain }
}
