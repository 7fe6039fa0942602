import type { ViewStyle } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { FADE, type FadingScrollProps } from './fade'

const mask = { maskImage: `linear-gradient(to top, transparent, black ${FADE}px)` } as ViewStyle

export const FadingScroll = ({ style, ...scroll }: FadingScrollProps) => (
  <ScrollView {...scroll} style={[style, mask]} />
)
