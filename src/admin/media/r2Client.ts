/*
 * Lists and uploads files through a worker that stands before the media store, sending the
 * signed-in user's token with each request to it. A listing looks in the shared cache, waits for
 * one of six turns, looks again and only then asks; its further pages are joined before the whole
 * is kept. An upload takes no turn and, once it has succeeded, drops the cached listings of its
 * folder so that they are asked for anew. Without a worker address a listing may come from the
 * app's own bucket instead, past cache and turns.
 */
import { AuthService, Logger, messageOf } from '@/core'
import { SETTINGS } from '@/platform/build'
import { clock } from '@/platform/clock'
import { isFolderMarker, splitR2Key } from './keys'
import { inTurns } from './turns'
import type { R2Listing } from './types'

const TAG = '[r2Client]'
const KEPT_MS = 60_000
const LIST_LIMIT_MS = 8000

/** The console looks into thousands of folders; a browser would let most of them wait for a connection. */
const takeTurn = inTurns(6)
/**
 * Shared by all callers and keyed "prefix|suffix", so one folder listed with two suffixes has two
 * entries.
 */
const cache = new Map<string, { ts: number; value: R2Listing }>()

// The settings stand here by name: the bundler then leaves the app's own bucket out where there is a cloud.
const ownBucket =
  process.env.EXPO_PUBLIC_FIREBASE_API_KEY && process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID
    ? null
    : () => import('./ownBucket')

/** Requests name only what is given. */
function workerAddress(operation: 'list' | 'upload', query: Record<string, string>): string {
  // One trailing slash goes, because the operation is joined with a slash of its own.
  const worker = SETTINGS.r2WorkerUrl.replace(/\/$/, '')
  if (!worker) {
    throw new Error(
      'R2 worker not configured. Build the app with EXPO_PUBLIC_R2_WORKER_URL, the address of the media store.',
    )
  }
  // Empty values drop out: prefix "a b/" with suffix "" gives "?prefix=a%20b%2F", and where
  // nothing is given there is no question mark either.
  const given = Object.entries(query).filter(([, value]) => value)
  const text = given.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')
  return `${worker}/${operation}${text && `?${text}`}`
}

async function authorization() {
  const user = AuthService.getCurrentUser()
  // An anonymous session counts as signed out, and the request ends here before a token is asked
  // for.
  if (!user || user.isAnonymous) {
    throw new Error('R2 access requires a signed-in admin. Sign in to the DMS first.')
  }
  return { Authorization: `Bearer ${await AuthService.getToken()}` }
}

/** Waits for the answer's beginning only: long lists may take their time. */
async function getInTime(address: string, headers: Record<string, string>): Promise<Response> {
  const request = new AbortController()
  let isLate = false
  // The flag tells this abort from other failures, so that only a passed limit is reported as a
  // timeout.
  const cancel = clock.after(LIST_LIMIT_MS, () => {
    isLate = true
    request.abort()
  })
  try {
    return await fetch(address, { headers, signal: request.signal })
  } catch (error) {
    throw isLate ? new Error(`R2 list request timed out after ${LIST_LIMIT_MS}ms`) : error
  } finally {
    // Once the headers have come the timer must stop, or it would abort a body that is still being
    // read.
    cancel()
  }
}

async function readListing(response: Response): Promise<R2Listing> {
  if (!response.ok) {
    // A body that cannot be read counts as empty, so that the status still reaches the message.
    const text = await response.text().catch(() => '')
    Logger.warn(TAG, `Worker returned ${response.status}`, text)
    throw new Error(`R2 list failed (${response.status}): ${text || response.statusText}`)
  }
  const { files, folders, nextCursor } = await response.json().catch(() => {
    throw new Error('R2 list failed: what answers at the address of the media store is none.')
  })
  // An empty or absent cursor becomes null, which ends the paging; absent lists become empty ones.
  return {
    files: (files ?? []).filter((file: R2Listing['files'][number]) => !isFolderMarker(file)),
    folders: folders ?? [],
    nextCursor: nextCursor || null,
  }
}

/** A long listing comes in pages. */
async function withFurtherPages(first: R2Listing, prefix: string, suffix: string): Promise<R2Listing> {
  const pages = [first]
  // Pages are fetched one after another, since each cursor comes from the page before. A page that
  // names the cursor it was asked with would loop for ever, so it is left out and ends the walk.
  for (let cursor = first.nextCursor; cursor; ) {
    const address = workerAddress('list', { prefix, suffix, cursor })
    const page = await readListing(await getInTime(address, await authorization()))
    if (page.nextCursor === cursor) {
      Logger.warn(TAG, 'The media store sends the same page again', { prefix })
      break
    }
    pages.push(page)
    cursor = page.nextCursor
  }
  // A folder may turn up on several pages: ["a", "b"] and ["b", "c"] become ["a", "b", "c"]. Files
  // are joined as they come.
  return {
    files: pages.flatMap(({ files }) => files),
    folders: [...new Set(pages.flatMap(({ folders }) => folders))],
    nextCursor: null,
  }
}

interface ListRequest {
  /** A folder, such as "announcements/"; the whole store without one. */
  prefix?: string
  suffix?: string
  /** Asks the store again, whatever it has just answered. */
  force?: boolean
  /** Asked when its turn has come, which may take a while. */
  isWanted?: () => boolean
}

export async function listR2({
  prefix = '',
  suffix = '',
  force = false,
  isWanted = () => true,
}: ListRequest = {}): Promise<R2Listing> {
  if (!SETTINGS.r2WorkerUrl && ownBucket) return (await ownBucket()).listOwnBucket(prefix, suffix)
  if (!SETTINGS.r2WorkerUrl) Logger.warn(TAG, 'R2 config missing')
  const address = workerAddress('list', { prefix, suffix })
  const key = `${prefix}|${suffix}`
  // Asked twice, before and after the wait for a turn. An entry serves while it is younger than
  // 60,000 ms; with force it is passed over, yet the new answer still replaces it.
  const fresh = () => {
    const kept = force ? undefined : cache.get(key)
    return kept && Date.now() - kept.ts < KEPT_MS ? kept.value : null
  }
  const known = fresh()
  if (known) return known
  const answer = await takeTurn(async () => {
    const known = fresh() // it may have come while this one waited
    if (known) return { known }
    // Throwing here frees the turn for the next in line without a request having been sent.
    if (!isWanted()) throw new Error('Nobody waits for this listing any more')
    const headers = await authorization()
    // The age counts from the asking, not from the answer: a listing asked for at 0 ms and
    // answered at 5,000 ms is stale at 60,000 ms.
    return { ts: Date.now(), response: await getInTime(address, headers) }
  })
  if (answer.known) return answer.known
  // The turn ended with the first page's headers; its body and the further pages are read outside
  // of it.
  const value = await withFurtherPages(await readListing(answer.response), prefix, suffix)
  cache.set(key, { ts: answer.ts, value })
  return value
}

interface Upload {
  key: string
  body: Blob
  contentType?: string
  overwrite?: boolean
}

export async function uploadR2({ key, body, contentType, overwrite = false }: Upload) {
  if (typeof key !== 'string' || !key) throw new Error('uploadR2 requires a non-empty key')
  if (!body) throw new Error('uploadR2 requires a body (File or Blob)')
  // Without overwrite the value is empty and so the parameter is not sent at all.
  const address = workerAddress('upload', { key, overwrite: overwrite ? '1' : '' })
  const headers = {
    ...(await authorization()),
    'Content-Type': contentType || body.type || 'application/octet-stream',
  }
  const response = await fetch(address, { method: 'PUT', headers, body }).catch(error => {
    Logger.warn(TAG, 'Upload network error', messageOf(error))
    throw error
  })
  // An unreadable answer becomes null and counts as a failure even with a good status, since the
  // key and the public address are taken from it.
  const answer = await response.json().catch(() => null)
  if (response.ok && answer) {
    const { folder } = splitR2Key(key)
    // A key without a folder passes an empty string on, which forgets every listing.
    invalidateR2Cache(folder && `${folder}/`)
    return { key: answer.key as string, publicUrl: answer.publicUrl as string }
  }
  const detail = answer?.error || answer?.message || response.statusText
  throw new Error(
    response.status === 409
      ? `A file with that key already exists. Pass overwrite=true to replace. (${detail})`
      : `R2 upload failed (${response.status}): ${detail}`,
  )
}

/** Forgets the listings of one folder, or all of them. */
export function invalidateR2Cache(prefix?: string): void {
  // The bar closes the prefix: "a/" drops "a/|" and "a/|.mp3" but leaves "a/b/|" alone.
  for (const key of cache.keys()) if (!prefix || key.startsWith(`${prefix}|`)) cache.delete(key)
}
