/*
 * Turns the values of the form into a stored beat. The artist is looked up first, since the record
 * carries the artist's name; then the record is built and saveOver runs the write. The change is
 * noted only after that succeeds, so a failure at any earlier step leaves no note.
 */
import { type AuditOptions, FirestoreService } from '@/admin/content'
import { ConsoleData, noteChange, saveOver } from '@/admin/data'
import type { SaveOptions } from '@/components/editor'
import {
  type ArtistRecord,
  type BeatContent,
  type BeatRecord,
  CloudTime,
  DELETE_FIELD,
  normalizeReleaseDate,
  SERVER_TIME,
} from '@/core'
import { contentOfBeat } from './beatForm'
import type { SavedBeat } from './useBeatForm'

async function findArtist(artistId: string): Promise<ArtistRecord> {
  const isWanted = (artist: ArtistRecord) => artist.artistId === artistId
  const known = ConsoleData.getState().artists.find(isWanted)
  if (known) return known
  // A failed read gets its own message, so that it is not mistaken for an artist who does not
  // exist.
  const artists = await FirestoreService.fetchArtists().catch(() => {
    throw new Error('Not saved: the artist could not be read. Check your connection.')
  })
  const found = artists.find(isWanted)
  if (!found) throw new Error(`Artist "${artistId}" not found`)
  return found
}

/** Publishes what the editor holds, and answers with the record as it is stored. A new beat takes nobody's place. */
export async function saveBeat(
  values: SavedBeat,
  options: SaveOptions<Partial<BeatRecord>>,
): Promise<Partial<BeatRecord>> {
  const { beatTitle, artistId, beatGenres, beatMoods } = values
  const beatId = values.beatId.trim()
  if (!beatId) throw new Error('Beat ID is required')
  const artist = await findArtist(artistId)
  const releaseDate = normalizeReleaseDate(values.releaseDate)
  // The later fields override those of contentOfBeat: its date in whole seconds gives way to a
  // CloudTime. The first genre and mood are also stored singly, or as empty text.
  const record: Required<BeatContent> = {
    ...contentOfBeat(values),
    beatId,
    beatArtist: artist.artistName || '',
    beatGenre: beatGenres[0] ?? '',
    beatMood: beatMoods[0] ?? '',
    releaseDate: releaseDate && CloudTime.fromMs(releaseDate.getTime()),
  }
  // makeInitial falls back on these names when the newer field is null, so a tempo the user
  // cleared would reappear if they stayed.
  const olderNames = { beatBPM: DELETE_FIELD, beatEnd: DELETE_FIELD }
  const changed = { ...record, ...olderNames, updatedAt: SERVER_TIME, deletedAt: DELETE_FIELD }
  const saving = {
    resourceType: 'beat',
    id: beatId,
    name: beatTitle,
    write: (how: AuditOptions, isFresh: boolean) =>
      FirestoreService.importBeat({ ...changed, ...(isFresh && { createdAt: SERVER_TIME }) }, how),
  } as const
  await saveOver(saving, options)
  noteChange('Saved', 'beat', beatId)
  // Returned without the markers for deletion and server time, which are instructions for the
  // write and no values to edit.
  return record
}
