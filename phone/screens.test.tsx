import { Logger } from '@/core'
import { ROUTE_NAMES, ROUTES } from '@/navigation/routes'
import { isIn, openApp, openRoute, pass, pressOnce, shows, typeEverywhere, until } from './app'
import { keepBeat, removeFiles } from './device/files'

/** Of each page; what lies on top comes first, so that what a press opens is tried out as well. */
const PRESSES = 8
/** What all pages have in common is pressed once; the first of these ends the app. */
const pressed = new Set(['Delete My Data'])

beforeAll(async () => {
  keepBeat('A001')
  await openApp()
  await until('the home menu', () => shows('Join the freestyle revolution!'))
})
afterAll(removeFiles)

const forPlayers = ROUTE_NAMES.filter(name => name !== 'Splash' && !ROUTES[name].isRare)

test.each(forPlayers)('%s stands whatever is typed and pressed', async name => {
  const failed = jest.spyOn(Logger, 'error').mockClear()
  await openRoute(name)
  await pass(500)
  await typeEverywhere('cat')
  for (let presses = 0; presses < PRESSES && (await pressOnce(pressed)); presses++) {
    await pass(100)
    if (isIn(name)) await typeEverywhere('no such thing')
    else await openRoute(name)
  }
  expect(failed.mock.calls.filter(([source]) => source === '[ErrorBoundary]')).toEqual([])
})
