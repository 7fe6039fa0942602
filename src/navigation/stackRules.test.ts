/*
 * Checks the stack rules against a real StackRouter, without drawing any screen. openPages builds
 * a stack, navigate sends an action through the refined router, and names reads the result.
 */
import { StackActions, StackRouter } from '@react-navigation/native'
import type { RouteName } from '@/design'
import { stackRules } from './stackRules'

// Time stands still unless a test moves it, so the rule's 1000 ms window does not run out by
// itself.
beforeEach(() => jest.useFakeTimers())

const options = {
  routeNames: ['HomeMenu', 'PlayMenu', 'DataSystems', 'Queue', 'ChooseYourVibe'] satisfies RouteName[],
  routeParamList: {},
  routeGetIdList: {},
}

/** The home menu with some pages above it. */
function openPages(...pages: readonly RouteName[]) {
  // The rules are spread last so that their getStateForAction replaces the router's, to which it
  // then delegates.
  const router = StackRouter({})
  const { getStateForAction } = { ...router, ...stackRules(router) }
  let state = router.getInitialState(options)
  const go = (action: object) => {
    state = getStateForAction(state, action as never, options) as typeof state
  }
  for (const page of pages) go(StackActions.push(page))
  return {
    names: () => state.routes.map(({ name }) => name),
    /** Pressed on the page of that number, or beside them all. */
    navigate: (name: RouteName, from?: number) =>
      go({
        type: 'NAVIGATE',
        payload: { name },
        source: from === undefined ? from : state.routes[from]?.key,
      }),
  }
}

// The pages below were pushed, not navigated to, so none counts as just opened. That is why Queue
// may open over Queue here.
test.each([
  ['DataSystems', ['HomeMenu', 'DataSystems']],
  ['HomeMenu', ['HomeMenu']],
  ['Queue', ['HomeMenu', 'DataSystems', 'Queue', 'Queue']],
  ['PlayMenu', ['HomeMenu', 'DataSystems', 'Queue', 'PlayMenu']],
] as const)('%s, opened from the queue over the console, leads to %j', (name, expected) => {
  const { names, navigate } = openPages('DataSystems', 'Queue')
  navigate(name)
  expect(names()).toEqual(expected)
})

// At 700 ms the window is still open: Queue is dropped as page 0 is covered, and the sourceless
// repeat because it names the front page. Page 1 is in front, so its press counts.
test('a tap that reaches its page after that was covered opens nothing more', () => {
  const { names, navigate } = openPages()
  navigate('ChooseYourVibe', 0)
  jest.advanceTimersByTime(700)
  navigate('Queue', 0)
  navigate('ChooseYourVibe')
  expect(names()).toEqual(['HomeMenu', 'ChooseYourVibe'])
  navigate('Queue', 1)
  expect(names()).toEqual(['HomeMenu', 'ChooseYourVibe', 'Queue'])
})
