import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useBackgroundEffects } from './BackgroundEffectsProvider'

/** Whether the flourishes behind the calling screen show each time it comes to the front. */
export function useEffectsOnFocus(areShown: boolean): void {
  const { showEffects, hideEffects } = useBackgroundEffects()
  useFocusEffect(
    useCallback(() => {
      if (areShown) showEffects()
      else hideEffects()
    }, [areShown, showEffects, hideEffects]),
  )
}
