import type { NavigationAction, NavigationState, Router } from '@react-navigation/native'
import { DOUBLE_TAP_MS, type RouteName } from '@/design'
import { clock } from '@/platform/clock'

/** Going to a hub returns to the one already on the stack; every other route is opened anew. */
const HUB_ROUTES: ReadonlySet<string> = new Set<RouteName>(['HomeMenu', 'PlayMenu', 'DataSystems'])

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
  let last = { name: '', atMs: 0 }
  return {
    getStateForAction(state, action, options) {
      const atMs = clock.monotonicMs()
      const name = action.type === 'NAVIGATE' ? (action.payload as { name: string }).name : ''
      // A phone brings the new page so late that the second half of a double tap still reaches the old one.
      const isSecondHalf = name === last.name && atMs - last.atMs < DOUBLE_TAP_MS
      if (name && isSecondHalf && state.routes.at(-1)?.name === name) return state
      if (name) last = { name, atMs }
      return original.getStateForAction(state, refine(state.key, action), options)
    },
  }
}
