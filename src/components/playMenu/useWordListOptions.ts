import { useCallback, useEffect, useState } from 'react'
import { EventBus } from '@/core'
import { readGameWordLists, readWordListOptions, type WordListOption } from './wordListOptions'

interface Built {
  ready: boolean
  build: (() => WordListOption[]) | null
  options: readonly WordListOption[]
}

const NOTHING: Built = { ready: false, build: null, options: [] }

const readAppLists = () => readWordListOptions(false)

/** The app's word lists to choose from, built whenever `ready` turns true. Until then they stay as they were. */
export const useWordListOptions = ({ ready = true } = {}) => useBuiltOptions(readAppLists, ready)

/** The same for those that a game can be played with. */
export function useGameWordLists(customListsMode: boolean, ready: boolean) {
  const build = useCallback(() => readGameWordLists(customListsMode), [customListsMode])
  return useBuiltOptions(build, ready)
}

function useBuiltOptions(build: () => WordListOption[], ready: boolean) {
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
