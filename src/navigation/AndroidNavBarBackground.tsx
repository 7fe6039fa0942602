import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

const LEAST_HEIGHT = 20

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
        height: Math.max(bottom, LEAST_HEIGHT),
        backgroundColor: '#111',
        zIndex: 9999,
        pointerEvents: 'none',
      }}
    />
  )
}
