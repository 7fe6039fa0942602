import { Pressable, StyleSheet } from 'react-native'

/** Fills the window behind an overlay's box. For the hand only: keyboard and screen reader have the back request. */
export function Backdrop({ color, onPress }: { color?: string; onPress?: () => void }) {
  return (
    <Pressable
      aria-hidden
      focusable={false}
      tabIndex={-1}
      onPress={onPress}
      style={[StyleSheet.absoluteFill, styles.plain, { backgroundColor: color }]}
    />
  )
}

const styles = StyleSheet.create({ plain: { cursor: 'auto' } })
