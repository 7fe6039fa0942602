import { useCallback, useEffect, useState } from 'react'
import { EventBus } from '@/core'
import { readWordListOptions, type WordListOption } from './wordListOptions'

interface Built {
  ready: boolean
  build: (() => WordListOption[]) | null
  options: readonly WordListOption[]
}

const NOTHING: Built = { ready: false, build: null, options: [] }

/** The word lists to choose from, built whenever `ready` turns true. Until then they stay as they were. */
export function useWordListOptions({ customListsMode = false, ready = true } = {}) {
  const build = useCallback(() => readWordListOptions(customListsMode), [customListsMode])
  const [built, setBuilt] = useState(NOTHING)
  if (ready !== built.ready || (ready && build !== built.build)) {
    setBuilt({ ready, build, options: ready ? build() : built.options })
  }
  const rebuild = useCallback(() => setBuilt(held => ({ ...held, options: build() })), [build])

  useEffect(() => {
    if (!ready) return
    const stops = [EventBus.on('KEYWORD_PACKS_UPDATED', rebuild), EventBus.on('PROVIDERS_READY', rebuild)]
    return () => {
      for (const stop of stops) stop()
    }
  }, [ready, rebuild])

  return { options: built.options, rebuild }
}
