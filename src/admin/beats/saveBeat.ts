import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { type BeatRecord, DELETE_FIELD, Logger, SERVER_TIME } from '@/core'
import { soundAddress } from './beatForm'
import type { SavedBeat } from './useBeatForm'

/** Publishes what the editor holds, and answers with the record as it is stored. */
export async function saveBeat(values: SavedBeat, isCreate: boolean): Promise<Partial<BeatRecord>> {
  const { beatTitle, artistId, beatBpm, beatGenres, beatMoods, beatTypes, beatDropMs, beatEndMs } = values
  const beatId = values.beatId.trim()
  if (!beatId) throw new Error('Beat ID is required')
  const artist = ConsoleData.getState().artists.find(artist => artist.artistId === artistId)
  if (!artist) throw new Error(`Artist "${artistId}" not found`)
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
    releaseDate: values.releaseDate ?? null,
    beatDropMs,
    beatEndMs,
    url: soundAddress(values.url),
  }
  const times = {
    updatedAt: SERVER_TIME,
    deletedAt: DELETE_FIELD,
    ...(isCreate && { createdAt: SERVER_TIME }),
  }
  try {
    await FirestoreService.importBeat({ ...record, ...times }, { mustBeNew: isCreate })
  } finally {
    await ConsoleData.refreshQuietly('beat') // also brings the id that somebody else has just taken
  }
  Logger.info('[DataSystemsScreen]', `Saved beat "${beatId}"`)
  return ConsoleData.getState().beats.find(beat => beat.beatId === beatId) ?? record
}
