import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { focusChoice, useArrowKeys } from '../focus'

interface RadioGroupProps {
  /** Says what is chosen here. */
  label: string
  /** A choice closes the group, or is stored at once, so the arrow keys only move there. Elsewhere they choose as they move. */
  closes?: boolean
  /** It has just opened, and the arrow keys answer at once. */
  takesFocus?: boolean
  style?: StyleProp<ViewStyle>
  /** Controls with the role "radio". */
  children: ReactNode
}

export function RadioGroup({ label, closes = false, takesFocus = false, style, children }: RadioGroupProps) {
  const group = useRef<View>(null)
  useArrowKeys(group, !closes)
  useLayoutEffect(() => {
    if (takesFocus) focusChoice(group.current)
  }, [takesFocus])
  return (
    <View ref={group} role="radiogroup" aria-label={label} style={style}>
      {children}
    </View>
  )
}
