import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The strip behind the system navigation bar. */
export function AndroidNavBarBackground() {
  const { bottom } = useSafeAreaInsets()
  return (
    <View
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        bottom: 0,
        height: bottom,
        backgroundColor: '#111',
        zIndex: 9999,
        pointerEvents: 'none',
      }}
    />
  )
}
