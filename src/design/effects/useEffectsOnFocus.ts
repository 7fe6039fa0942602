import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useBackgroundEffects } from './BackgroundEffectsProvider'

/** Shows the flourishes behind the calling screen while it is in front. */
export function useEffectsOnFocus(areShown = true): void {
  const { showEffects } = useBackgroundEffects()
  useFocusEffect(useCallback(() => (areShown ? showEffects() : undefined), [areShown, showEffects]))
}
