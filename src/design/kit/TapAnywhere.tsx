import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { PressArea } from './PressArea'

interface TapAnywhereProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Answers wherever it is touched. Keyboard and screen reader use a control inside it that does the same. */
export function TapAnywhere({ onPress, style, children }: TapAnywhereProps) {
  return (
    <PressArea accessible={false} focusable={false} tabIndex={-1} onPress={onPress} style={style}>
      {children}
    </PressArea>
  )
}
