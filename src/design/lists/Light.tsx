import { Text, View } from 'react-native'
import type { LightProps, LightTextProps, LightViewStyle } from './lightTypes'

/** Larger text from the device's settings still fits rows of a fixed height up to here. */
const MOST_ENLARGED = 1.15

/** For the rows of long lists. */
export const LightView = (view: LightProps<LightViewStyle>) => <View {...view} />

/** One line of text, for the rows of long lists. */
export const LightText = ({ verbatim: _, ...text }: LightTextProps) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={MOST_ENLARGED} {...text} />
)
