import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useResponsiveLayout } from '../window'

/** The widest column of the play menus and game screens. */
export const PLAY_FLOW_MAX_WIDTH = 640

interface MaxContentWidthProps {
  children?: ReactNode
  maxWidth?: number
  style?: StyleProp<ViewStyle>
}

/** A centred column that stops growing on wide windows. */
export function MaxContentWidth({ children, maxWidth = 1100, style }: MaxContentWidthProps) {
  const { breakpoint } = useResponsiveLayout()
  return (
    <View
      style={[{ width: '100%', marginHorizontal: 'auto' }, breakpoint !== 'phone' && { maxWidth }, style]}
    >
      {children}
    </View>
  )
}
