import { type ReactNode, useRef } from 'react'
import { View } from 'react-native'
import { useCovered } from '../focus'

/** Shows its children, and lets nobody use them while it is on. */
export function Inert({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const area = useRef<View>(null)
  useCovered(area, isOn)
  return (
    <View ref={area} style={{ pointerEvents: isOn ? 'none' : 'auto' }}>
      {children}
    </View>
  )
}
