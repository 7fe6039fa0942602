import type { ReactNode } from 'react'
import { Pressable, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

interface Props {
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A step that goes on wherever it is touched. Keyboard and screen reader have its button. */
export function TapAnywhere({ onPress, style, children }: Props) {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Pressable
        accessible={false}
        focusable={false}
        tabIndex={-1}
        onPress={onPress}
        style={[styles.content, style]}
      >
        {children}
      </Pressable>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } })
