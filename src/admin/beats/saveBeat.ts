import { FirestoreService } from '@/admin/content'
import { ConsoleData, noteChange, saveOver } from '@/admin/data'
import { type BeatRecord, CloudTime, DELETE_FIELD, normalizeReleaseDate, SERVER_TIME } from '@/core'
import { type BeatFormValues, makeInitial, soundAddress } from './beatForm'
import type { SavedBeat } from './useBeatForm'

const contentOf = (values: BeatFormValues) => {
  const releaseDate = normalizeReleaseDate(values.releaseDate)
  // Records from the cache know the second alone.
  return JSON.stringify({ ...values, releaseDate: releaseDate && Math.floor(releaseDate.getTime() / 1000) })
}

/**
 * Publishes what the editor holds, and answers with the record as it is stored. A new beat, which has no `before`,
 * never takes another's place.
 */
export async function saveBeat(
  values: SavedBeat,
  before: BeatFormValues | null,
): Promise<Partial<BeatRecord>> {
  const { beatTitle, artistId, beatBpm, beatGenres, beatMoods, beatTypes, beatDropMs, beatEndMs } = values
  const beatId = values.beatId.trim()
  if (!beatId) throw new Error('Beat ID is required')
  const artist = ConsoleData.getState().artists.find(artist => artist.artistId === artistId)
  if (!artist) throw new Error(`Artist "${artistId}" not found`)
  const releaseDate = normalizeReleaseDate(values.releaseDate)
  const record = {
    beatId,
    beatTitle,
    artistId,
    beatArtist: artist.artistName || '',
    beatBpm,
    beatGenres,
    beatMoods,
    beatGenre: beatGenres[0] ?? '',
    beatMood: beatMoods[0] ?? '',
    beatTypes,
    releaseDate: releaseDate && CloudTime.fromMs(releaseDate.getTime()),
    beatDropMs,
    beatEndMs,
    url: soundAddress(values.url),
  }
  const changed = { ...record, updatedAt: SERVER_TIME, deletedAt: DELETE_FIELD }
  try {
    if (before) {
      await saveOver({
        resourceType: 'beat',
        name: beatTitle,
        isAsOpened: stored => contentOf(makeInitial(stored)) === contentOf(before),
        write: options => FirestoreService.importBeat(changed, options),
      })
    } else {
      await FirestoreService.importBeat({ ...changed, createdAt: SERVER_TIME }, { mustBeNew: true })
    }
  } finally {
    await ConsoleData.refreshQuietly('beat') // also brings the id that somebody else has just taken
  }
  noteChange('Saved', 'beat', beatId)
  return record
}
