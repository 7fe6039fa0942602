import { Text, View } from 'react-native'
import { MOST_ENLARGED } from '../type/typography'
import type { LightProps, LightTextProps, LightViewStyle } from './lightTypes'

/** For the rows of long lists. */
export const LightView = (view: LightProps<LightViewStyle>) => <View {...view} />

/** One line of text, for the rows of long lists. */
export const LightText = ({ verbatim: _, ...text }: LightTextProps) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={MOST_ENLARGED} {...text} />
)
