import { type ReactNode, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useCovered } from '../focus'

interface InertProps {
  isOn: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Shows its children, and lets nobody use them while it is on. */
export function Inert({ isOn, style, children }: InertProps) {
  const area = useRef<View>(null)
  useCovered(area, isOn)
  return (
    <View
      ref={area}
      importantForAccessibility={isOn ? 'no-hide-descendants' : 'auto'}
      style={[style, { pointerEvents: isOn ? 'none' : 'auto' }]}
    >
      {children}
    </View>
  )
}
