import { clock } from '@/platform/clock'
import { keyValue } from '@/platform/keyValue'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'

const TAG = '[StorageService]'
const PREFIX = '@Lyrivo:'
/** A device that is busy for a moment must not make the app start without the player's data. */
const RETRY_AFTER_MS = 200

/** "nothing" was never written; "unreadable" is there but damaged; "failed" means that the device refused. */
export type StoredValue<T> =
  { kind: 'value'; value: T } | { kind: 'nothing' } | { kind: 'unreadable' } | { kind: 'failed' }

interface Written {
  text: string
  value: unknown
}

/** Keys whose stored text nobody could use yet. It is copied aside before it is overwritten. */
const toKeepAside = new Set<string>()

/** What this tab wrote last. While it still stands, `update` need not read it from its text. */
const latest = new Map<string, Written>()
const followers = new Map<string, () => void>()
const writing = new Set<Promise<unknown>>()
let clearing: Promise<boolean> | null = null

async function readText(key: string): Promise<string | null> {
  try {
    return await keyValue.get(PREFIX + key)
  } catch {
    await clock.sleep(RETRY_AFTER_MS)
    return keyValue.get(PREFIX + key)
  }
}

async function read<T>(key: string, known?: Written): Promise<StoredValue<T>> {
  let text: string | null
  try {
    text = await readText(key)
  } catch (error) {
    Logger.error(TAG, `Error getting data for key: ${key}`, error)
    toKeepAside.add(key)
    return { kind: 'failed' }
  }
  toKeepAside.delete(key) // another tab may have mended it
  if (text === null || text === 'null') {
    Logger.debug(TAG, `No data found for key: ${key}`)
    return { kind: 'nothing' }
  }
  try {
    const value = (text === known?.text ? known.value : JSON.parse(text)) as T
    Logger.debug(TAG, `Retrieved data for key: ${key}`, { hasData: true })
    return { kind: 'value', value }
  } catch (error) {
    Logger.error(TAG, `Error getting data for key: ${key}`, error)
    toKeepAside.add(key)
    return { kind: 'unreadable' }
  }
}

async function copyAside(key: string) {
  const text = await keyValue.get(PREFIX + key)
  if (text !== null) await keyValue.set(`${PREFIX}${key}.aside.${Date.now()}`, text)
  toKeepAside.delete(key)
}

async function write(key: string, value: unknown): Promise<boolean> {
  try {
    if (toKeepAside.has(key)) await copyAside(key)
    const text = JSON.stringify(value) ?? 'null'
    await keyValue.set(PREFIX + key, text)
    latest.set(key, { text, value })
    return true
  } catch (error) {
    Logger.error(TAG, `Error saving data for key: ${key}`, error)
    return false
  }
}

/** What was meant for the old store must not come back after it was cleared. */
async function whileOpen(work: () => Promise<boolean>): Promise<boolean> {
  if (clearing !== null) return false
  const running = work()
  writing.add(running)
  const isSaved = await running
  writing.delete(running)
  return isSaved
}

async function ownKeys(): Promise<string[]> {
  return (await keyValue.keys()).filter(key => key.startsWith(PREFIX))
}

async function removeEverything(): Promise<boolean> {
  await Promise.allSettled(writing)
  try {
    // A tab that saves in the same moment would bring its record back.
    const keys = await keyValue.inTurn(async () => {
      const found = await ownKeys()
      await keyValue.removeMany(found)
      return found
    })
    toKeepAside.clear()
    Logger.info(TAG, `Cleared ${keys.length} storage keys`)
    EventBus.emit('STORAGE_CLEARED')
    return true
  } catch (error) {
    Logger.error(TAG, 'Error clearing storage', error)
    return false
  }
}

/** The app's small persisted values, as JSON. No operation ever rejects. */
export const StorageService = {
  read,
  /** The stored value, or null where there is none that can be used. */
  async get<T>(key: string): Promise<T | null> {
    const stored = await read<T>(key)
    return stored.kind === 'value' ? stored.value : null
  },
  /** Resolves to whether the value is safe on the device. */
  set: (key: string, value: unknown): Promise<boolean> => whileOpen(() => write(key, value)),
  /** Writes what `make` turns the stored value into; nothing when that cannot be read. */
  update: <T>(key: string, make: (stored: StoredValue<T>) => unknown): Promise<boolean> =>
    whileOpen(() =>
      keyValue.inTurn(async () => {
        const stored = await read<T>(key, latest.get(key))
        return stored.kind !== 'failed' && write(key, make(stored))
      }),
    ),
  /** Runs work on several keys while no other tab changes any. */
  inTurn: <T>(work: () => Promise<T>): Promise<T> => keyValue.inTurn(work),
  /** Calls the one listener of a key after another tab has written or removed it. */
  follow(key: string, listener: () => void): void {
    followers.set(key, listener)
  },
  /** For a record that this version does not understand: it is copied aside before the next write. */
  keepAside(key: string): void {
    toKeepAside.add(key)
  },
  async remove(key: string): Promise<boolean> {
    try {
      await keyValue.removeMany([PREFIX + key])
      Logger.debug(TAG, `Removed data for key: ${key}`)
      return true
    } catch (error) {
      Logger.error(TAG, `Error removing data for key: ${key}`, error)
      return false
    }
  },
  clear(): Promise<boolean> {
    clearing ??= removeEverything().finally(() => {
      clearing = null
    })
    return clearing
  },
  async getAllKeys(): Promise<string[]> {
    try {
      return (await ownKeys()).map(key => key.slice(PREFIX.length))
    } catch (error) {
      Logger.error(TAG, 'Error getting all keys', error)
      return []
    }
  },
}

keyValue.watch(key => {
  for (const [followed, tell] of followers) if (key === null || key === PREFIX + followed) tell()
})
