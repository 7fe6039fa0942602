import { useCallback, useState } from 'react'
import { EventBus } from '@/core'
import type { Box } from '@/design'
import { clock } from '@/platform/clock'
import type { WordPopupState } from './WordActionPopupV2'

/** The popup has then left the screen. */
const LOOKUP_DELAY_MS = 250

/** For screens whose words can be tapped: hand `popup` to the word popup, and `open` to the words. */
export function useWordPopup() {
  const [state, setState] = useState<WordPopupState | null>(null)
  const close = () => setState(null)
  const open = useCallback((word: string, anchor: Box) => setState({ word, anchor }), [])
  return {
    open,
    popup: {
      state,
      onDismiss: close,
      onViewWord(word: string) {
        setState(shown => shown && { ...shown, isLeaving: true })
        clock.after(LOOKUP_DELAY_MS, () => {
          close()
          EventBus.emit('SHOW_MAGIC_DICTIONARY', { word })
        })
      },
    },
  }
}
