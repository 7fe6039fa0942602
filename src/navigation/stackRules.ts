import type { NavigationAction, NavigationState, Router } from '@react-navigation/native'
import type { RouteName } from '@/design'

/** Going to a hub returns to the one already on the stack; every other route is opened anew. */
const HUB_ROUTES: ReadonlySet<string> = new Set<RouteName>(['HomeMenu', 'PlayMenu'])

function refine<Action extends NavigationAction>(stateKey: string, action: Action): Action {
  if (action.type === 'NAVIGATE') {
    const payload = action.payload as { name: string }
    return HUB_ROUTES.has(payload.name)
      ? { ...action, payload: { ...payload, pop: true, merge: true } }
      : { ...action, type: 'PUSH' }
  }
  // A screen that leaves or replaces itself means itself, not whatever has opened above it since.
  return action.source && !action.target ? { ...action, target: stateKey } : action
}

export function stackRules<State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction: (state, action, options) =>
      original.getStateForAction(state, refine(state.key, action), options),
  }
}
