import { useEffect, useEffectEvent, useState } from 'react'

/** Tells how far the start is while it runs. */
export type StartUp = (tell: (status: string) => void) => Promise<{ isFirstRun: boolean }>

/** Runs the start once, and again when the player asks for it after a failure. */
export function useStartUp(startUp: StartUp, onDone: (result: { isFirstRun: boolean }) => void) {
  const [status, setStatus] = useState('Loading words...')
  const [failure, setFailure] = useState<string | null>(null)
  const [attempt, setAttempt] = useState(1)
  const start = useEffectEvent(startUp)
  const done = useEffectEvent(onDone)

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt runs the sequence again
  useEffect(() => {
    let isShown = true
    start(text => isShown && setStatus(text)).then(
      result => isShown && done(result),
      error => isShown && setFailure(error instanceof Error ? error.message : String(error)),
    )
    return () => {
      isShown = false
    }
  }, [attempt])

  const tryAgain = () => {
    setFailure(null)
    setAttempt(attempt + 1)
  }
  return { status, failure, tryAgain }
}
