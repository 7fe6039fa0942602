/*
 * Wraps cached data in an envelope of version, time and count, and keeps one JSON file per key. A
 * write counts as done only when the file has been read back with the same count; a read splits
 * the envelope into value and meta again. File errors are caught inside each operation and turned
 * into an ordinary answer, so callers check what they get instead of catching.
 */
import { deleteJson, jsonInfo, readJson, startOfJson, writeJson } from '../files/jsonFiles'
import { Logger } from '../log/Logger'
import { messageOf } from '../messageOf'

const TAG = '[ContentCacheStore]'

/**
 * The order of the fields counts, because isFrom looks for the time only in the first START_BYTES
 * of the file. In compact JSON the version, the key and a 13-digit time with its comma take 33
 * characters, which fits in 48; with data in front, the time could be out of reach.
 */
interface CacheEnvelope {
  v: 1
  timestamp: number
  count: number
  data?: unknown
}

/** Enough for the version and the time. */
const START_BYTES = 48

interface CacheRead<T> {
  value: T | null
  meta: { timestamp: number; count: number } | null
}

const DIAGNOSTICS = '[CacheDiagnostics]'
const NOTHING_KEPT = { value: null, meta: null }

const pathOf = (key: string) => `contentCache/${key}.json`
/**
 * An array of 12 gives 12, undefined gives 0, and any other value, null included, gives 1.
 */
const countOf = (data: unknown) => (Array.isArray(data) ? data.length : data === undefined ? 0 : 1)

/** Sends what goes wrong with the cached content to the log. */
export const CacheDiagnostics = {
  reportCacheFailure(key: string, phase: 'write' | 'verify' | 'read', error = 'unknown') {
    Logger.error(DIAGNOSTICS, `cache ${phase} failed: ${key} — ${error}`)
  },
  reportCacheStats(key: string, { bytes = 0, count = 0, ok = true }) {
    Logger.info(DIAGNOSTICS, `cache ${key}: ok=${ok} bytes=${bytes} count=${count}`)
  },
}

/** The last lists that came from the cloud, each in a file. No operation rejects. */
export const ContentCacheStore = {
  async write(key: string, data: unknown, timestamp = Date.now()) {
    const envelope: CacheEnvelope = { v: 1, timestamp, count: countOf(data), data }
    try {
      const bytes = await writeJson(pathOf(key), envelope)
      const written = await readJson<CacheEnvelope>(pathOf(key))
      if (written?.count === envelope.count) return { ok: true, bytes }
      const error = written
        ? `count mismatch (wrote ${envelope.count}, read ${written.count})`
        : 'read-back returned nothing'
      CacheDiagnostics.reportCacheFailure(key, 'verify', error)
      return { ok: false, bytes, error }
    } catch (failure) {
      const error = messageOf(failure)
      CacheDiagnostics.reportCacheFailure(key, 'write', error)
      return { ok: false, bytes: 0, error }
    }
  },
  async read<T>(key: string): Promise<CacheRead<T>> {
    try {
      const envelope = await readJson<CacheEnvelope>(pathOf(key))
      if (!envelope) return NOTHING_KEPT
      // Data that was undefined when written is missing from the JSON and comes back as null,
      // while meta still tells that a file was there.
      const { data = null, timestamp = 0, count = 0 } = envelope
      return { value: data as T | null, meta: { timestamp, count } }
    } catch (error) {
      CacheDiagnostics.reportCacheFailure(key, 'read', messageOf(error))
      return NOTHING_KEPT
    }
  },
  async remove(key: string): Promise<boolean> {
    try {
      await deleteJson(pathOf(key))
      return true
    } catch (error) {
      Logger.warn(TAG, `remove failed for ${key}`, { error: messageOf(error) })
      return false
    }
  },
  /** False once another tab has removed or replaced it. Whoever cannot look takes it as the same. */
  isFrom: (key: string, timestamp: number): Promise<boolean> =>
    startOfJson(pathOf(key), START_BYTES).then(
      start => start?.includes(`"timestamp":${timestamp},`) ?? false,
      () => true,
    ),
  async stat(key: string) {
    try {
      const { exists, size } = await jsonInfo(pathOf(key))
      // A file that exists but cannot be parsed still reports its size, with time and count as 0.
      const envelope = exists ? await readJson<CacheEnvelope>(pathOf(key)).catch(() => null) : null
      return { exists, bytes: size, timestamp: envelope?.timestamp ?? 0, count: envelope?.count ?? 0 }
    } catch {
      return null
    }
  },
}
