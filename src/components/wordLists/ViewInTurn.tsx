import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SettlingShield, useScreenFocus } from '@/design'

interface Props {
  isShown?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * The lists and the editor take turns on one screen. Whichever comes takes the focus, and not the second half
 * of the double tap that has brought it.
 */
export function ViewInTurn({ isShown = true, style, children }: Props) {
  const area = useRef<View>(null)
  useScreenFocus(area, isShown)
  return (
    <View ref={area} style={[styles.view, style, !isShown && styles.hidden]}>
      {children}
      <SettlingShield shown={isShown} />
    </View>
  )
}

const styles = StyleSheet.create({ view: { flex: 1, outlineWidth: 0 }, hidden: { display: 'none' } })
