import { AuditContext, type AuditOptions, FirestoreService } from '@/admin/content'
import { ConsoleData, noteChange, saveOver } from '@/admin/data'
import type { SaveOptions } from '@/components/editor'
import { type ArtistRecord, DELETE_FIELD, Logger, messageOf, SERVER_TIME } from '@/core'
import { type ArtistDraft, makeInitial } from './artistDraft'
import { artistIdFinder } from './beatsOfArtists'

/** Also takes an artist out of the trash. A new one never takes another's place. Answers with the stored record. */
export async function saveArtist(
  draft: ArtistDraft,
  isNew: boolean,
  options: SaveOptions<ArtistDraft>,
): Promise<ArtistRecord> {
  const typed = ['artistId', 'artistLink', 'artistImageURL', 'r2FolderName'] as const
  const trimmed = Object.fromEntries(typed.map(field => [field, draft[field].trim()]))
  const artist = { ...draft, ...trimmed }
  const changed = { ...artist, updatedAt: SERVER_TIME, deletedAt: DELETE_FIELD }
  const sessionId = AuditContext.newSessionId()
  const saving = {
    resourceType: 'artist',
    name: artist.artistName,
    isNew,
    draftOf: makeInitial,
    contentOf: ({ artistId: _, ...content }: ArtistDraft) => content,
    write: (how: AuditOptions, isFresh: boolean) => {
      const fields = { ...changed, ...(isFresh && { createdAt: SERVER_TIME }) }
      return FirestoreService.importArtist(fields, { ...how, sessionId })
    },
  } as const
  await saveOver(saving, options)
  noteChange('Saved', 'artist', artist.artistId)
  await renameOnBeats(artist, sessionId)
  await ConsoleData.refreshQuietly('artist') // whoever opens it again at once finds what was saved
  return artist
}

/** Players read the artist's record; the name on the beats is for those who cannot reach it. */
async function renameOnBeats({ artistId, artistName }: ArtistRecord, sessionId: string): Promise<void> {
  const { artists, beats } = ConsoleData.getState()
  const artistIdOf = artistIdFinder(artists)
  const renamed = beats.filter(beat => artistIdOf(beat) === artistId && beat.beatArtist !== artistName)
  if (renamed.length === 0) return
  const fields = { beatArtist: artistName, updatedAt: SERVER_TIME }
  try {
    await FirestoreService.bulkUpdateBeats(
      renamed.map(({ beatId }) => ({ beatId, fields })),
      { sessionId },
    )
  } catch (error) {
    Logger.warn('[saveArtist]', 'Beats still carry another name', messageOf(error))
  }
  void ConsoleData.refreshQuietly('beat')
}
