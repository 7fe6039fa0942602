import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import type { ScreenProps } from '@/design'
import { backRequest } from '@/platform/backRequest'
import { clock } from '@/platform/clock'

/** Whoever has stayed this long has looked around: "back" then also skips the way into the library. */
const SETTLED_MS = 2000

/** The first design's way out of the library, for its arrow and for the system's back button. */
export function useBackRule(navigation: ScreenProps<'BeatLibrary'>['navigation']): () => void {
  const [openedAt] = useState(clock.monotonicMs)
  const goBack = useCallback(() => {
    const isSettled = clock.monotonicMs() - openedAt > SETTLED_MS
    if (isSettled && navigation.getState().routes.length >= 3) navigation.pop(2)
    else navigation.goBack()
  }, [navigation, openedAt])
  useFocusEffect(
    useCallback(
      () =>
        backRequest.subscribe(() => {
          goBack()
          return true
        }),
      [goBack],
    ),
  )
  return goBack
}
