import { ScrollView, type ScrollViewProps, type ViewStyle } from 'react-native'
import { FADE } from './fade'

const mask = { maskImage: `linear-gradient(to top, transparent, black ${FADE}px)` } as ViewStyle

export const FadingScroll = ({ style, ...scroll }: ScrollViewProps) => (
  <ScrollView {...scroll} style={[style, mask]} />
)
