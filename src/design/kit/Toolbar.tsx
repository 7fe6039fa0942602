import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useArrowKeys } from '../focus'

interface ToolbarProps {
  label?: string
  role?: 'toolbar' | 'tablist'
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
  children: ReactNode
}

/** Many small controls that are one stop of the Tab key, with the arrow keys between them. */
export function Toolbar({ label, role = 'toolbar', style, ref, children }: ToolbarProps) {
  const group = useRef<View>(null)
  useImperativeHandle(ref, () => group.current as View)
  useArrowKeys(group, false)
  return (
    <View ref={group} role={role} aria-label={label} style={style}>
      {children}
    </View>
  )
}
