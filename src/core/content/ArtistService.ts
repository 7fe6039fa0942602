import { getCloud } from '../cloud/getCloud'
import { Logger } from '../log/Logger'
import { messageOf } from '../providers/ProviderManager'
import type { ArtistRecord } from '../records'
import { timed } from './CachedList'

const TAG = '[ArtistService]'
const ID_LENGTH = 3

const found = new Map<string, ArtistRecord>()
const reading = new Map<string, Promise<ArtistRecord | null>>()

/** The artist's id is the beginning of the beat's. */
const getArtistIdFromBeatId = (beatId: string | undefined): string | null =>
  beatId && beatId.length >= ID_LENGTH ? beatId.slice(0, ID_LENGTH) : null

async function read(artistId: string): Promise<ArtistRecord | null> {
  try {
    const document = await timed(
      'fetchArtistById',
      getCloud().then(cloud => cloud.get('artists', artistId)),
    )
    if (!document) {
      Logger.debug(TAG, `Artist not found in Firestore: "${artistId}"`)
      return null
    }
    const artist = { ...document.fields, artistId } as ArtistRecord
    found.set(artistId, artist)
    return artist
  } catch (error) {
    Logger.error(TAG, `Error fetching artist ${artistId}:`, messageOf(error))
    return null
  } finally {
    reading.delete(artistId)
  }
}

async function fetchArtistById(artistId: string | null): Promise<ArtistRecord | null> {
  if (!artistId) return null
  const known = found.get(artistId)
  if (known) return known
  const pending = reading.get(artistId) ?? read(artistId)
  reading.set(artistId, pending)
  return pending
}

/** Finds the artist of a beat and that artist's picture. Each artist is read once a run. */
export const ArtistService = {
  getArtistIdFromBeatId,
  fetchArtistById,
  getArtistForBeat: (beatId: string) => fetchArtistById(getArtistIdFromBeatId(beatId)),
  getArtistImageForBeat: async (beatId: string) =>
    (await fetchArtistById(getArtistIdFromBeatId(beatId)))?.artistImageURL || null,
  getCachedArtistImageForBeat: (beatId: string) =>
    found.get(getArtistIdFromBeatId(beatId) ?? '')?.artistImageURL || null,
  async preloadAllForBeats(beatIds: readonly string[]): Promise<string[]> {
    const ids = new Set(beatIds.map(getArtistIdFromBeatId))
    const artists = await Promise.all([...ids].map(fetchArtistById))
    return artists.flatMap(artist => artist?.artistImageURL || [])
  },
}
