import { StackActions, StackRouter } from '@react-navigation/native'
import { stackRules } from './stackRules'

const names = ['HomeMenu', 'PlayMenu', 'DataSystems', 'Queue']
const options = {
  routeNames: names,
  routeParamList: {},
  routeGetIdList: {},
}

test.each([
  ['DataSystems', ['HomeMenu', 'DataSystems']],
  ['HomeMenu', ['HomeMenu']],
  ['Queue', ['HomeMenu', 'DataSystems', 'Queue', 'Queue']],
  ['PlayMenu', ['HomeMenu', 'DataSystems', 'Queue', 'PlayMenu']],
])('%s, opened from the queue over the console, leads to %j', (name, expected) => {
  const router = StackRouter({})
  const { getStateForAction } = { ...router, ...stackRules(router) }
  const go = (state: ReturnType<typeof router.getInitialState>, action: object) =>
    getStateForAction(state, action as never, options) as typeof state
  const opened = ['DataSystems', 'Queue'].reduce(
    (state, route) => go(state, StackActions.push(route)),
    router.getInitialState(options),
  )
  const { routes } = go(opened, { type: 'NAVIGATE', payload: { name } })
  expect(routes.map(route => route.name)).toEqual(expected)
})
