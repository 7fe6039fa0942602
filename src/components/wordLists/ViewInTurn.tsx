import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { DoubleTapShield, useScreenFocus } from '@/design'

/**
 * The lists and the editor take turns on one screen. Whichever comes takes the focus, and not the second half
 * of the double tap that has brought it.
 */
export function ViewInTurn({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const area = useRef<View>(null)
  useScreenFocus(area, true)
  return (
    <View ref={area} style={[styles.view, style]}>
      {children}
      <DoubleTapShield shown />
    </View>
  )
}

const styles = StyleSheet.create({ view: { flex: 1, outlineWidth: 0 } })
