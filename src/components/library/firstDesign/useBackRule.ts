import { useEffect, useState } from 'react'
import { type ScreenProps, useCloseOnBack } from '@/design'
import { afterLatePresses } from '@/platform/clock'

/** Whoever has stayed this long has looked around: "back" then also skips the way into the library. */
const SETTLED_MS = 2000

/** The first design's way out of the library, for its arrow and for the system's back button. */
export function useBackRule(navigation: ScreenProps<'BeatLibrary'>['navigation']): () => void {
  const [isSettled, setSettled] = useState(false)
  useEffect(() => afterLatePresses(SETTLED_MS, () => setSettled(true)), [])
  const goBack = () => {
    if (isSettled && navigation.getState().routes.length >= 3) navigation.pop(2)
    else navigation.goBack()
  }
  useCloseOnBack(true, goBack)
  return goBack
}
