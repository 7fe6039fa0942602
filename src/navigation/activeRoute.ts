import type { NavigationState, PartialState } from '@react-navigation/native'
import type { RouteName } from '@/design'

type AnyState = NavigationState | PartialState<NavigationState>

/** The deepest focused route, or null while there is no state. */
export function getActiveRouteName(state: AnyState | undefined): RouteName | null {
  const route = state?.routes[state.index ?? state.routes.length - 1]
  if (!route) return null
  return route.state ? getActiveRouteName(route.state) : (route.name as RouteName)
}
