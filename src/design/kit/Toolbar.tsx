import { type ReactNode, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useArrowKeys } from '../focus'

interface ToolbarProps {
  label: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Many small controls that are one stop of the Tab key, with the arrow keys between them. */
export function Toolbar({ label, style, children }: ToolbarProps) {
  const group = useRef<View>(null)
  useArrowKeys(group, false)
  return (
    <View ref={group} role="toolbar" aria-label={label} style={style}>
      {children}
    </View>
  )
}
