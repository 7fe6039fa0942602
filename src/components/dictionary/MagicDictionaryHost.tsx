/*
 * Listens on the EventBus for as long as it is mounted and keeps the word and the open state for
 * the modal.
 */
import { useEffect, useState } from 'react'
import { EventBus } from '@/core'
import { type NavigationRef, useDesignTokens, useRouteName } from '@/design'
import { resetSessionTab } from './lookup/sessionTab'
import { MagicDictionaryModalV2 } from './MagicDictionaryModalV2'

/** Opens the dictionary over the screen when anybody sends "SHOW_MAGIC_DICTIONARY". */
export function MagicDictionaryHost({ navigationRef }: { navigationRef: NavigationRef }) {
  const isV2 = useDesignTokens().name === 'v2'
  const route = useRouteName(navigationRef)
  // The count is the modal's key, so each event mounts a new one that starts on its word, even if
  // the word is the same. Closing changes only isOpen and leaves word and count alone.
  const [opening, setOpening] = useState({ isOpen: false, word: '', count: 0 })

  // biome-ignore lint/correctness/useExhaustiveDependencies: each screen starts with the first tab
  useEffect(resetSessionTab, [route])
  useEffect(
    () =>
      EventBus.on('SHOW_MAGIC_DICTIONARY', payload =>
        setOpening(({ count }) => ({ isOpen: true, word: payload?.word ?? '', count: count + 1 })),
      ),
    [],
  )

  if (!isV2) return null
  return (
    <MagicDictionaryModalV2
      key={opening.count}
      visible={opening.isOpen}
      onClose={() => setOpening(current => ({ ...current, isOpen: false }))}
      initialWord={opening.word}
    />
  )
}
