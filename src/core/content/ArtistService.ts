import { getCloud } from '../cloud/getCloud'
import { Logger } from '../log/Logger'
import { messageOf } from '../messageOf'
import type { ArtistRecord, BeatRecord } from '../records'
import { timed } from './CachedList'
import { recordOf } from './storedRecords'

const TAG = '[ArtistService]'
const ID_LENGTH = 3
/** A new artist comes with beats, and the catalogue then has everything read again. */
const MISSING_MS = 600_000
const LONG_AGO = Number.NEGATIVE_INFINITY

const found = new Map<string, ArtistRecord>()
/** Those to read again at the next need. Until then they count as they are. */
const outdated = new Set<string>()
/** Those that could not be read the last time. */
const unread = new Set<string>()
/** When the cloud said that it has no such artist. */
const missing = new Map<string, number>()
const reading = new Map<string, Promise<ArtistRecord | null>>()
let catalogue: ReadonlyMap<string, BeatRecord> = new Map()

/** Most beats' ids begin with their artist's. */
const getArtistIdFromBeatId = (beatId: string | undefined): string | null =>
  beatId && beatId.length >= ID_LENGTH ? beatId.slice(0, ID_LENGTH) : null

/** The artist that the beat's record names comes first. The next counts where the cloud does not have that one. */
const artistIdsOf = (beatId: string): string[] => {
  const ids = [catalogue.get(beatId)?.artistId, getArtistIdFromBeatId(beatId)]
  return [...new Set(ids.filter(id => typeof id === 'string' && id !== ''))] as string[]
}

const isMissing = (artistId: string) => {
  const saidAt = missing.get(artistId)
  return saidAt !== undefined && Math.abs(Date.now() - saidAt) < MISSING_MS
}
const isKnown = (artistId: string) => found.has(artistId) && !outdated.has(artistId)

async function read(artistId: string): Promise<ArtistRecord | null> {
  outdated.delete(artistId)
  try {
    const document = await timed(
      'fetchArtistById',
      getCloud().then(cloud => cloud.get('artists', artistId)),
    )
    unread.delete(artistId)
    Logger.info(TAG, `Firestore response - exists: ${document !== null}`)
    if (!document) {
      Logger.debug(TAG, `Artist not found in Firestore: "${artistId}"`)
      found.delete(artistId)
      missing.set(artistId, Date.now())
      return null
    }
    missing.delete(artistId)
    const artist = recordOf<ArtistRecord>('artists', document)
    Logger.info(TAG, `Found artist: ${JSON.stringify(artist)}`)
    found.set(artistId, artist)
    return artist
  } catch (error) {
    unread.add(artistId)
    Logger.error(TAG, `Error fetching artist ${artistId}:`, messageOf(error))
    const known = found.get(artistId)
    if (known) outdated.add(artistId)
    return known ?? null
  } finally {
    reading.delete(artistId)
  }
}

async function fetchArtistById(artistId: string | null): Promise<ArtistRecord | null> {
  if (!artistId || isMissing(artistId)) return null
  if (isKnown(artistId)) return found.get(artistId) ?? null
  if (reading.has(artistId)) Logger.debug(TAG, `Joining in-flight request for: ${artistId}`)
  const pending = reading.get(artistId) ?? read(artistId)
  reading.set(artistId, pending)
  return pending
}

async function getArtistForBeat(beatId: string): Promise<ArtistRecord | null> {
  for (const artistId of artistIdsOf(beatId)) {
    const artist = await fetchArtistById(artistId)
    if (artist || !missing.has(artistId)) return artist
  }
  return null
}

function getCachedArtistForBeat(beatId: string): ArtistRecord | undefined {
  const artistId = artistIdsOf(beatId).find(id => !missing.has(id))
  return artistId === undefined ? undefined : found.get(artistId)
}

/** Finds the artist of a beat and that artist's picture. Each is asked for once, and again after `clearCache`. */
export const ArtistService = {
  getArtistIdFromBeatId,
  getArtistIdOf: ({ artistId, beatId }: BeatRecord) => artistId || getArtistIdFromBeatId(beatId),
  fetchArtistById,
  getArtistForBeat,
  /** Whether no artist means only that the cloud has not answered. */
  isUnread: (beatId: string) => artistIdsOf(beatId).some(id => unread.has(id)),
  /** Whether asking for the beat's artist would read nothing new. */
  isAnswered(beatId: string): boolean {
    const first = artistIdsOf(beatId).find(id => !isMissing(id))
    return first === undefined || isKnown(first)
  },
  getArtistImageForBeat: async (beatId: string) => (await getArtistForBeat(beatId))?.artistImageURL || null,
  getCachedArtistForBeat,
  getCachedArtistImageForBeat: (beatId: string) => getCachedArtistForBeat(beatId)?.artistImageURL || null,
  async preloadAllForBeats(beatIds: readonly string[]): Promise<string[]> {
    const artists = new Set(await Promise.all(beatIds.map(getArtistForBeat)))
    return [...artists].flatMap(artist => artist?.artistImageURL || [])
  },
  /** Reads each of them again at the next need. */
  async clearCache(): Promise<void> {
    for (const artistId of found.keys()) outdated.add(artistId)
    for (const artistId of missing.keys()) missing.set(artistId, LONG_AGO)
  },
  /** Tells which artist each beat's record names. */
  setCatalogue(beats: ReadonlyMap<string, BeatRecord>): void {
    catalogue = beats
  },
}
