import type { RefObject } from 'react'
import type { ScrollViewProps } from 'react-native'
import type { ScrollView } from '../kit/ScrollView'

/** Props that report where a sideways scroll view has come to rest. */
export function useScrollRest(_scroller: RefObject<ScrollView | null>, onRest: (x: number) => void) {
  return {
    onMomentumScrollEnd: event => onRest(event.nativeEvent.contentOffset.x),
  } satisfies Partial<ScrollViewProps>
}
