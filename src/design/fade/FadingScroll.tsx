import { ScrollView } from '../kit/ScrollView'
import { FADE, type FadingScrollProps } from './fade'

/** Its contents fade out above what stands below it. */
export const FadingScroll = (scroll: FadingScrollProps) => (
  <ScrollView {...scroll} fadingEdgeLength={{ start: 0, end: FADE }} />
)
