import { AuditContext, type AuditOptions, FirestoreService } from '@/admin/content'
import { ConsoleData, noteChange, saveOver } from '@/admin/data'
import type { SaveOptions } from '@/components/editor'
import { type ArtistRecord, counted, DELETE_FIELD, Logger, messageOf, SERVER_TIME } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { type ArtistDraft, contentOfArtist } from './artistDraft'
import { artistIdFinder } from './beatsOfArtists'

/** Artists as they were before a save. Older beats know theirs by the name alone, until they are given the new one. */
const former: ArtistRecord[] = []

/** Also takes an artist out of the trash. A new one never takes another's place. Answers with the stored record. */
export async function saveArtist(
  draft: ArtistDraft,
  options: SaveOptions<Partial<ArtistRecord>>,
): Promise<ArtistRecord> {
  const artist = { ...contentOfArtist(draft) }
  const changed = { ...artist, updatedAt: SERVER_TIME, deletedAt: DELETE_FIELD }
  const sessionId = AuditContext.newSessionId()
  const saving = {
    resourceType: 'artist',
    id: artist.artistId,
    name: artist.artistName,
    write: (how: AuditOptions, isFresh: boolean) => {
      const fields = { ...changed, ...(isFresh && { createdAt: SERVER_TIME }) }
      return FirestoreService.importArtist(fields, { ...how, sessionId })
    },
  } as const
  former.push(...ConsoleData.getState().artists.filter(({ artistId }) => artistId === artist.artistId))
  await saveOver(saving, options)
  noteChange('Saved', 'artist', artist.artistId)
  await renameOnBeats(artist, sessionId)
  return artist
}

/** Players read the artist's record; the name on the beats is for those who cannot reach it. */
async function renameOnBeats({ artistId, artistName }: ArtistRecord, sessionId: string): Promise<void> {
  const { artists, beats } = ConsoleData.getState()
  const artistIdOf = artistIdFinder([...former, ...artists])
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
    const beats = counted(renamed.length, 'beat')
    void dialogs.tell(
      'The beats keep the old name',
      `"${artistName}" is saved, but ${beats} may still carry another name. Save the artist again to change that.`,
    )
  }
}
