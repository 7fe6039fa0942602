import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'

interface TapAnywhereProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Answers wherever it is touched. Keyboard and screen reader use a control inside it that does the same. */
export function TapAnywhere({ onPress, style, children }: TapAnywhereProps) {
  return (
    <Pressable accessible={false} focusable={false} tabIndex={-1} onPress={onPress} style={style}>
      {children}
    </Pressable>
  )
}
