import { useLayoutEffect, useState } from 'react'
import { StorageService } from '@/core'
import { useShellChrome } from '@/design'

export const AGE_QUESTION = 'You must be 13 years or older\nto play The Lyrivo.'
export const TOO_YOUNG = 'Sorry, The Lyrivo is for users 13 and older.'

/** Asks for the player's age, with nothing beside it. */
export function useAgeGate(onNext: () => void) {
  const { setSidebarHidden } = useShellChrome()
  const [isTooYoung, setTooYoung] = useState(false)
  useLayoutEffect(() => {
    setSidebarHidden(true)
    return () => setSidebarHidden(false)
  }, [setSidebarHidden])

  return {
    isTooYoung,
    refuse: () => setTooYoung(true),
    async confirm() {
      await StorageService.set('age_confirmation', { confirmed: true })
      onNext()
    },
  }
}
