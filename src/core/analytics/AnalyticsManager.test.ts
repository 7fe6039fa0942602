/*
 * Runs the manager against a fake service that notes the names of events. The manager keeps its
 * choice, queue and sender in module variables, so each test loads a fresh copy through start and
 * sets the stored answer before initialize reads it.
 */
import { Logger } from '../log/Logger'

const mockSent: string[] = []
jest.mock('./connectService', () => ({
  connectService: async () => ({
    setCollectionEnabled: async () => {},
    logEvent: (name: string) => mockSent.push(name),
    setUserProperty() {},
  }),
}))

/** The app as it starts on a device where this was stored. */
async function start(stored?: { enabled: boolean }) {
  jest.resetModules()
  localStorage.clear()
  // Emptied in place, because the fake service goes on pushing into this same array.
  mockSent.length = 0
  if (stored) localStorage.setItem('@Lyrivo:analytics_preferences', JSON.stringify(stored))
  const { AnalyticsManager } = await import('./AnalyticsManager')
  return { AnalyticsManager, sent: () => [...mockSent] }
}

beforeEach(() => Logger.disableConsole())

test('what happens before the choice is known waits for it', async () => {
  const { AnalyticsManager, sent } = await start()
  AnalyticsManager.trackScreenView('Splash')
  AnalyticsManager.trackScreenView('Splash')
  expect(sent()).toEqual([])
  await AnalyticsManager.initialize()
  // The second 'Splash' is dropped as the current screen. Sorting is needed because the screen
  // view was queued before app_open.
  expect(sent().sort()).toEqual(['app_open', 'screen_view'])
})

test('who refused is not counted, from the first moment of the next start', async () => {
  const { AnalyticsManager, sent } = await start({ enabled: false })
  AnalyticsManager.trackScreenView('Splash')
  await AnalyticsManager.initialize()
  AnalyticsManager.track('onboarding_started')
  expect(sent()).toEqual([])
  // The refused screen view was thrown away and not kept, so a later yes brings only the opt-in.
  await AnalyticsManager.setEnabled(true)
  expect(sent()).toEqual(['analytics_opt_in'])
})

test.each(['{"enabled":fal', '{"enabled":"no"}'])('who may have refused is not counted: %s', async answer => {
  jest.spyOn(console, 'error').mockImplementation()
  const { AnalyticsManager, sent } = await start()
  localStorage.setItem('@Lyrivo:analytics_preferences', answer)
  await AnalyticsManager.initialize()
  AnalyticsManager.track('onboarding_started')
  expect([AnalyticsManager.getEnabled(), sent()]).toEqual([false, []])
})

test('a refusal while the app starts holds', async () => {
  const { AnalyticsManager, sent } = await start({ enabled: true })
  const starting = AnalyticsManager.initialize()
  // The refusal lands while the stored yes is still loading. The start only fills in a choice that
  // is still unknown, so it must not overrule it.
  await Promise.all([starting, AnalyticsManager.setEnabled(false)])
  expect([AnalyticsManager.getEnabled(), sent()]).toEqual([false, []])
})
