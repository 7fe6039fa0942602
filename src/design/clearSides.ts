import { useContext } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

/** A phone that is held sideways has its camera at one side, and often its buttons at the other. */
export function useClearSides() {
  const insets = useContext(SafeAreaInsetsContext)
  return { paddingLeft: insets?.left, paddingRight: insets?.right }
}

/** For a surface from side to side: it reaches the window's edges, and what lies on it stays clear of them. */
export function useToTheEdges(padding = 0) {
  const { paddingLeft: left = 0, paddingRight: right = 0 } = useClearSides()
  return {
    marginLeft: -left,
    marginRight: -right,
    paddingLeft: left + padding,
    paddingRight: right + padding,
  }
}
