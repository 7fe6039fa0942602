import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { type ArtistRecord, DELETE_FIELD, SERVER_TIME } from '@/core'
import type { ArtistDraft } from './artistDraft'

/** Also takes an artist out of the trash. A new one never takes another's place. Answers with the stored record. */
export async function saveArtist(draft: ArtistDraft, isCreate: boolean): Promise<ArtistRecord> {
  const artist = { ...draft, artistId: draft.artistId.trim() }
  const changed = { ...artist, updatedAt: SERVER_TIME, deletedAt: DELETE_FIELD }
  if (isCreate)
    await FirestoreService.importArtist({ ...changed, createdAt: SERVER_TIME }, { mustBeNew: true })
  else await FirestoreService.importArtist(changed)
  void ConsoleData.refreshQuietly('artist')
  return artist
}
