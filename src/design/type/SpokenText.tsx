import { Platform, StyleSheet, Text, type TextProps } from 'react-native'
import { wholeTexts } from './browserText'

interface Props extends Omit<TextProps, 'style'> {
  /** Read out whenever it changes. While it is empty nobody comes across it, as one would across a "status". */
  isLive?: boolean
}

const live =
  Platform.OS === 'web'
    ? ({ 'aria-live': 'polite' } as const)
    : ({ accessibilityLiveRegion: 'polite' } as const)

/** For screen readers alone, where everybody else sees it drawn. */
export function SpokenText({ isLive, children, ...text }: Props) {
  return (
    <Text {...text} {...(isLive && live)} style={styles.unseen}>
      {wholeTexts(children)}
    </Text>
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
})
