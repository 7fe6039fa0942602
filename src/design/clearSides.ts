import { useContext } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

/** A phone that is held sideways has its camera at one side, and often its buttons at the other. */
export function useClearSides() {
  const insets = useContext(SafeAreaInsetsContext)
  return { paddingLeft: insets?.left, paddingRight: insets?.right }
}
