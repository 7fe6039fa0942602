import { keepAsking } from '../keepAsking'
import { Logger } from '../log/Logger'
import { DeviceRecord } from '../storage/DeviceRecord'
import { fieldsOf, flag } from '../storage/shapes'
import type { AnalyticsEventName, ParametersOf, UserProperties } from './AnalyticsEvents'
import { connectService } from './connectService'
import type { AnalyticsSender } from './types'

const TAG = '[Analytics]'
const MOST_WAITING = 100

type Choice = 'unknown' | 'allowed' | 'refused'
type Send = (sender: AnalyticsSender) => void

/** Null until the player has said yes or no. An answer that cannot be read may have been a no. */
const answer = new DeviceRecord<{ enabled: boolean } | null>({
  key: 'analytics_preferences',
  initial: null,
  shape: fieldsOf<{ enabled: boolean }>({ enabled: false }, { enabled: flag }),
})

/** For builds without a service. */
const nobody: AnalyticsSender = {
  setCollectionEnabled: async () => {},
  logEvent() {},
  setUserProperty() {},
}

const findSender = async () => (connectService ? connectService() : nobody)

let choice: Choice = 'unknown'
let starting: Promise<void> | null = null
let sender: AnalyticsSender | null = null
let currentScreen: string | null = null
let startedAt: number | null = null
/** What happened before the player's choice was known and the service was there. */
let waiting: Send[] = []

function send(what: string, run: Send) {
  if (choice === 'refused') return
  if (!sender) {
    waiting = [...waiting, run].slice(-MOST_WAITING)
    return
  }
  try {
    run(sender)
  } catch (error) {
    Logger.error(TAG, `Failed to ${what}`, error)
  }
}

async function start() {
  const found = await answer.load()
  const isFirstSession = found === 'nothing'
  const isAllowed = isFirstSession || answer.getState()?.enabled === true
  // The player may have answered in the meantime.
  if (choice === 'unknown') choice = isAllowed ? 'allowed' : 'refused'
  startedAt = Date.now()
  AnalyticsManager.track('app_open', { is_first_session: isFirstSession })
  // Another tab may hear another answer.
  answer.subscribe(given => {
    if (given && given.enabled !== (choice === 'allowed')) void follow(given.enabled)
  })
  await obey('Failed to initialize')
  Logger.info(TAG, `Initialized (enabled: ${choice === 'allowed'})`)
}

/** Tells the service of the choice. Rejects when it has not arrived. */
async function connect(): Promise<void> {
  const isAllowed = choice === 'allowed'
  const service = isAllowed ? await findSender() : (sender ?? nobody)
  await service.setCollectionEnabled(isAllowed)
  sender = service
  if (isAllowed !== (choice === 'allowed')) return connect() // the player has changed the answer meanwhile
  const early = waiting
  waiting = []
  for (const run of early) send('track an early event', run)
}

async function obey(failure: string) {
  try {
    await connect()
    Logger.info(TAG, `Collection ${choice === 'allowed' ? 'enabled' : 'disabled'}`)
  } catch (error) {
    Logger.error(TAG, failure, error)
    keepAsking(connect, { hasFailed: true })
  }
}

const listeners = new Set<() => void>()

function follow(isEnabled: boolean) {
  choice = isEnabled ? 'allowed' : 'refused'
  for (const listener of listeners) listener()
  return obey('Failed to update collection setting')
}

/** Counts how the app is used, unless the player has said no. */
export const AnalyticsManager = {
  initialize(): Promise<void> {
    if (starting !== null) Logger.debug(TAG, 'Already initialized')
    starting ??= start()
    return starting
  },
  track<Name extends AnalyticsEventName>(name: Name, ...[parameters]: ParametersOf<Name>) {
    const timestamp = Date.now()
    send(`track ${name}`, to => to.logEvent(name, { ...parameters, timestamp }))
  },
  trackScreenView(name: string, screenClass = name) {
    if (choice === 'refused' || name === currentScreen) return
    currentScreen = name
    send(`track screen ${name}`, to =>
      to.logEvent('screen_view', { screen_name: name, screen_class: screenClass }),
    )
  },
  setUserProperty: (name: (typeof UserProperties)[keyof typeof UserProperties], value: string) =>
    send(`set user property ${name}`, to => to.setUserProperty(name, value)),
  async setEnabled(isEnabled: boolean): Promise<void> {
    const following = follow(isEnabled)
    await answer.update(() => ({ enabled: isEnabled }))
    await following
    if (isEnabled) AnalyticsManager.track('analytics_opt_in')
  },
  getEnabled: () => choice !== 'refused',
  /** Tells when the answer has changed, here or in another tab. */
  subscribe(listener: () => void): () => void {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
  getSessionDuration: () => startedAt && Date.now() - startedAt,
  resetCurrentScreen() {
    currentScreen = null
  },
}
