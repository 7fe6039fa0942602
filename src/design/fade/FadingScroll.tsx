import { ScrollView, type ScrollViewProps } from 'react-native'
import { FADE } from './fade'

/** Its contents fade out above what stands below it. */
export const FadingScroll = (scroll: ScrollViewProps) => (
  <ScrollView {...scroll} fadingEdgeLength={{ start: 0, end: FADE }} />
)
