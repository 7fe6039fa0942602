import { useCallback, useEffect, useState } from 'react'
import { EventBus } from '@/core'
import { KeywordManager } from '@/words'
import { buildWordListOptions, type WordListOption } from './wordListOptions'

const NONE: readonly WordListOption[] = []

/** The word lists to choose from, as they are now. Empty until the words are ready. */
export function useWordListOptions({ customListsMode = false, ready = true } = {}) {
  const build = useCallback(
    () => buildWordListOptions({ packs: KeywordManager.getAvailablePacks(), customListsMode }),
    [customListsMode],
  )
  const [options, setOptions] = useState(() => (ready ? build() : NONE))
  const rebuild = useCallback(() => setOptions(build()), [build])

  useEffect(() => {
    if (!ready) return
    rebuild()
    return EventBus.on('KEYWORD_PACKS_UPDATED', rebuild)
  }, [ready, rebuild])

  return { options, rebuild }
}
