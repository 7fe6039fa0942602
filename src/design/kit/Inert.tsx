import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { Platform, View } from 'react-native'

/** Shows its children, and lets nobody use them while it is on. */
export function Inert({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const area = useRef<View>(null)
  useLayoutEffect(() => {
    if (Platform.OS === 'web') Object.assign(area.current ?? {}, { inert: isOn })
  }, [isOn])
  return (
    <View ref={area} style={{ pointerEvents: isOn ? 'none' : 'auto' }}>
      {children}
    </View>
  )
}
