import type { NavigationAction, NavigationState, Router } from '@react-navigation/native'
import type { RouteName } from '@/design'
import { afterLatePresses } from '@/platform/clock'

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

/** A phone brings a new page so late that the second half of a double tap still reaches the old one. */
const LATE_TAP_MS = 1000

export function stackRules<State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> {
  let justOpened = ''
  let stopTimer = () => {}
  return {
    getStateForAction(state, action, options) {
      if (action.type === 'NAVIGATE') {
        const { name } = action.payload as { name: string }
        const { name: front, key } = state.routes[state.index] ?? {}
        // What stands beside the pages, such as the player, names none as its source.
        const isCovered = action.source ? action.source !== key : name === front
        if (isCovered && front === justOpened) return state
        justOpened = name
        stopTimer()
        stopTimer = afterLatePresses(LATE_TAP_MS, () => {
          justOpened = ''
        })
      }
      return original.getStateForAction(state, refine(state.key, action), options)
    },
  }
}
