import { useEffect, useState } from 'react'
import { LoadingState } from '@/design'
import { clock } from '@/platform/clock'
import type { WordInfoAnswer } from './lookup/useWordDetails'

/** What is on the device is there sooner, and then nothing flashes up. */
const PATIENCE_MS = 200

/** Stands in place of the word's information until it is there. */
export function WordInfoNotice({ hasFailed, retry }: Omit<WordInfoAnswer, 'offline'>) {
  const [isSlow, setSlow] = useState(false)
  useEffect(() => clock.after(PATIENCE_MS, () => setSlow(true)), [])
  if (hasFailed) {
    return (
      <LoadingState
        state="error"
        message="Word information could not be loaded. Check your connection."
        action={{ label: 'Try again', onPress: retry }}
        isInline
      />
    )
  }
  return isSlow && <LoadingState message="Loading dictionary…" />
}
