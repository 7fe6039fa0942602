import { StyleSheet } from 'react-native'
import { PressArea } from '../kit/PressArea'

/** Fills the window behind an overlay's box. For the hand only: keyboard and screen reader have the back request. */
export function Backdrop({ color, onPress }: { color?: string; onPress?: () => void }) {
  return (
    <PressArea
      aria-hidden
      focusable={false}
      tabIndex={-1}
      onPress={onPress}
      style={[StyleSheet.absoluteFill, styles.plain, { backgroundColor: color }]}
    />
  )
}

const styles = StyleSheet.create({ plain: { cursor: 'auto' } })
