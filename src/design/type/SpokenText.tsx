import { StyleSheet, Text, type TextProps } from 'react-native'
import { wholeTexts } from './browserText'
import { spokenAloud } from './spokenAloud'

/** For screen readers alone, where everybody else sees it drawn. */
export function SpokenText({ children, ...text }: Omit<TextProps, 'style'>) {
  return (
    <Text {...text} {...spokenAloud(text.role)} style={styles.unseen}>
      {wholeTexts(children)}
    </Text>
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
})
