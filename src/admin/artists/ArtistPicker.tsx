/*
 * Shows artists in a searchable chooser and hands the whole picked record, not just its ID, to the
 * owner. The search text is its only state: visibility and the marked artist come from the props,
 * and a pick changes neither by itself. The search runs over ID and name joined, so either finds
 * an artist.
 */
import { useState } from 'react'
import { Chooser, ChooserRow, foundBy } from '@/admin/kit'
import type { ArtistRecord } from '@/core'

interface ArtistPickerProps {
  visible: boolean
  artists: readonly ArtistRecord[]
  /** Its owner closes the picker then. */
  onPick: (artist: ArtistRecord) => void
  onClose: () => void
  /**
   * Null or undefined marks no row, and neither does the ID of an artist in the trash, who is not
   * listed.
   */
  selectedArtistId?: string | null
  title?: string
}

/** Chooses one of the artists that are not in the trash. */
export function ArtistPicker({
  visible,
  artists,
  onPick,
  onClose,
  selectedArtistId,
  title = 'Pick artist',
}: ArtistPickerProps) {
  const [search, setSearch] = useState('')
  // While hidden it skips the filtering, which would otherwise run on each redraw of the owner.
  const live = visible ? artists.filter(({ deletedAt }) => !deletedAt) : []
  return (
    <Chooser
      visible={visible}
      title={title}
      onClose={onClose}
      search={search}
      onSearch={setSearch}
      searchLabel="Search by name or ID…"
      emptyText={search ? 'No artists match your search.' : 'No artists found.'}
      items={foundBy(search, live, ({ artistId, artistName }) => `${artistId} ${artistName ?? ''}`)}
      keyOf={({ artistId }) => artistId}
      renderItem={({ item }) => (
        <ChooserRow
          title={item.artistName || '(unnamed)'}
          detail={item.artistId}
          symbol="👤"
          picture={item.artistImageURL}
          isChosen={item.artistId === selectedArtistId}
          onPress={() => onPick(item)}
        />
      )}
    />
  )
}
