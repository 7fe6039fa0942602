import { appState } from '@/platform/appState'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { messageOf } from '../messageOf'

const STALE_MS = 3_600_000

interface OfflineFirst<T> {
  tag: string
  /** Where the cloud has them. */
  collection: string
  /** What the log calls them. */
  noun: string
  /** What was kept of the cloud's last answer. */
  readCached: () => Promise<readonly T[] | null>
  readBuiltIn: () => Promise<readonly T[]>
  fetch: (isForced: boolean) => Promise<readonly T[]>
  /** Takes these records in place of all others, in one step. */
  hold: (records: readonly T[]) => void
  onRefreshed: () => void
}

/**
 * Content is there at once from the device, and a little later as the cloud has it. A device that has none
 * waits for the cloud, and fails with it. An app that lives on for days looks again when it comes to the front.
 */
export async function loadOfflineFirst<T>(content: OfflineFirst<T>): Promise<void> {
  const records = await readDevice(content)
  if (!records) await refresh(content)
  const renew = () => void refresh(content, false).catch(() => {}) // what is held stays
  EventBus.on('CONTENT_ARRIVED', ({ collection }) => {
    if (collection === content.collection) renew()
  })
  let lookedAt = Date.now()
  appState.subscribe(state => {
    if (state !== 'active' || Math.abs(Date.now() - lookedAt) < STALE_MS) return
    lookedAt = Date.now()
    renew()
  })
  if (!records) return
  content.hold(records)
  refresh(content).catch(failure => {
    const error = messageOf(failure)
    Logger.info(content.tag, 'Background refresh skipped (offline?)', { error }) // what is held stays
  })
}

async function readDevice<T>(content: OfflineFirst<T>): Promise<readonly T[] | null> {
  const { tag, noun, readCached, readBuiltIn } = content
  try {
    const cached = await readCached()
    if (cached?.length) {
      Logger.info(tag, 'Seeded from cache', { count: cached.length })
      return cached
    }
  } catch (failure) {
    Logger.warn(tag, 'Cache seed failed; using bundled fallback', { error: messageOf(failure) })
  }
  try {
    const builtIn = await readBuiltIn()
    if (builtIn.length) Logger.info(tag, `Loaded bundled fallback ${noun}`, { count: builtIn.length })
    else Logger.info(tag, `No bundled fallback ${noun} shipped`)
    return builtIn
  } catch (failure) {
    Logger.warn(tag, `Failed to load bundled fallback ${noun}`, { error: messageOf(failure) })
    return null
  }
}

async function refresh<T>(content: OfflineFirst<T>, isForced = true): Promise<void> {
  const { tag, fetch, hold, onRefreshed } = content
  const records = await fetch(isForced)
  if (records.length === 0) return
  hold(records)
  Logger.info(tag, 'Rebuilt from refresh', { count: records.length })
  onRefreshed()
}
