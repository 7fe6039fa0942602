import { type ReactNode, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useArrowKeys } from '../focus'

interface RadioGroupProps {
  /** Says what is chosen here. */
  label: string
  /** A choice closes the group, so the arrow keys only move there. Elsewhere they choose as they move. */
  closes?: boolean
  style?: StyleProp<ViewStyle>
  /** Controls with the role "radio". */
  children: ReactNode
}

export function RadioGroup({ label, closes = false, style, children }: RadioGroupProps) {
  const group = useRef<View>(null)
  useArrowKeys(group, !closes)
  return (
    <View ref={group} role="radiogroup" aria-label={label} style={style}>
      {children}
    </View>
  )
}
