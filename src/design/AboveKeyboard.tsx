import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * Ends where the keyboard begins. Android leaves that to an app that draws behind its bars; scroll views then
 * bring the field that has the focus into sight by themselves.
 */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  const [height, setHeight] = useState(() => Keyboard.metrics()?.height ?? 0)
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setHeight(endCoordinates.height)),
      Keyboard.addListener('keyboardDidHide', () => setHeight(0)),
    ]
    return () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  }, [])
  // Its height is told without the navigation bar below it.
  return <View style={{ flex: 1, paddingBottom: height && height + bottom }}>{children}</View>
}
