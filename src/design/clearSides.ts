import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** A phone that is held sideways has its camera at one side, and often its buttons at the other. */
export function useClearSides() {
  const { left, right } = useSafeAreaInsets()
  return { paddingLeft: left, paddingRight: right }
}
