/*
 * Loads the pronunciation data when a component first needs it and reports whether rhymes can be
 * looked up. Readiness is read from the manager's active providers, both by the store subscription
 * and after loading, since `ensure` can resolve without one.
 */
import { useCallback, useEffect, useState } from 'react'
import { useStore } from '@/design'
import { CMUDictionaryProvider, RhymeManager } from '@/words'

const canAnswer = () => RhymeManager.getState().activeProviders.length > 0

/** Whether rhymes can be looked up. After a failure `retry` asks for the data again. */
export function useRhymeEngine() {
  const isInitialized = useStore(RhymeManager, canAnswer)
  const [hasFailed, setFailed] = useState(false)

  const start = useCallback(() => {
    setFailed(false)
    void RhymeManager.ensure({ CMU: () => new CMUDictionaryProvider() }).then(() => {
      if (canAnswer()) return
      console.error('RhymeManager init error: the dictionary has not arrived')
      setFailed(true)
    })
  }, [])

  useEffect(() => {
    if (!canAnswer()) start()
  }, [start])

  // A provider that arrives after a failure overrules it.
  return { isInitialized, hasFailed: hasFailed && !isInitialized, retry: start }
}
