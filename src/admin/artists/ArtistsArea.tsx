/*
 * Joins the table of artists with the editor for one of them. Rows are put together from the
 * console's artists and beats and from the media checks. Opening a row, creating an artist or
 * adopting a folder fills `opened`, and that brings up the editor; closing empties it again.
 * Accounts without the right to edit can still open an artist, but get no way to create, save or
 * delete.
 */
import { useMemo } from 'react'
import { useAdminAuth } from '@/admin/access'
import { ConsoleData } from '@/admin/data'
import { DmsButton } from '@/admin/kit'
import { MediaChecks } from '@/admin/media'
import { BehindEditor, ContentTable, trashEdited, useOpened } from '@/admin/tables'
import type { ArtistRecord } from '@/core'
import { useStore } from '@/design'
import { ArtistEditor } from './ArtistEditor'
import { ARTIST_TABLE, type ArtistRow } from './artistTable'
import { beatsInUse, countBeats, countLiveBeats } from './beatsOfArtists'
import { FolderBanners } from './FolderBanners'
import { saveArtist } from './saveArtist'

/** The people behind the beats. */
export function ArtistsArea() {
  const mayEdit = useAdminAuth().can('artists', 'edit')
  const { opened, opening, open, create, keep, close } = useOpened<Partial<ArtistRecord>>()
  const artists = useStore(ConsoleData, state => state.artists)
  // Undefined for a new artist, who has no stored record to compare with, and then `latest` and
  // the count of beats are undefined too.
  const id = opened?.isCreate ? undefined : opened?.record?.artistId
  // Looked up in the live list, so a refresh that brings a newer record of this artist reaches the
  // open editor.
  const latest = useMemo(
    () => (id ? artists.find(({ artistId }) => artistId === id) : undefined),
    [artists, id],
  )
  const rows = useArtistRows()
  // A changed `key` makes React mount a new editor, so no typing or open picker is carried over
  // from one opening to the next.
  const editor = opened && (
    <ArtistEditor
      key={opening}
      initialArtist={opened.record}
      isCreate={opened.isCreate}
      latestArtist={latest}
      beatsInUse={beatsInUse(rows.find(({ artistId }) => artistId === id)?.liveBeatCount)}
      permissions={{ canSave: mayEdit, canDelete: mayEdit }}
      onSave={saveArtist}
      onStored={keep}
      onDelete={() => trashEdited(ARTIST_TABLE, opened.record?.artistId, close)}
      onCancel={close}
    />
  )
  return (
    <BehindEditor editor={editor}>
      <ContentTable
        kind={ARTIST_TABLE}
        rows={rows}
        mayEdit={mayEdit}
        tools={mayEdit && <DmsButton label="+ New Artist" onPress={() => create()} />}
        banner={
          <FolderBanners
            onAdopt={mayEdit ? folder => create({ r2FolderName: folder }) : undefined}
            onEdit={open}
          />
        }
        onOpen={open}
      />
    </BehindEditor>
  )
}

/**
 * Both counts are recomputed only when beats or artists change, so new results of the media checks
 * rebuild the rows without counting again. An artist missing from a count gets 0; `rights` stays
 * undefined where the checks hold nothing for that ID.
 */
function useArtistRows(): readonly ArtistRow[] {
  const artists = useStore(ConsoleData, state => state.artists)
  const beats = useStore(ConsoleData, state => state.beats)
  const rights = useStore(MediaChecks, state => state.rights)
  const counts = useMemo(() => countBeats(beats, artists), [beats, artists])
  const live = useMemo(() => countLiveBeats(beats, artists), [beats, artists])
  return useMemo(
    () =>
      artists.map(artist => ({
        ...artist,
        beatCount: counts.get(artist.artistId) ?? 0,
        liveBeatCount: live.get(artist.artistId) ?? 0,
        rights: rights[artist.artistId],
      })),
    [artists, counts, live, rights],
  )
}
