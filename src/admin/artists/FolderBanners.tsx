/*
 * Compares the artists with the root folders of the media store and shows two banners: folders no
 * artist names, and artists whose folder is not there. Each banner opens its own list, where an
 * entry can be acted on. The results are derived from the two stores, so they follow any refresh,
 * and the acting itself is left to the owner's callbacks.
 */
import { useMemo, useState } from 'react'
import { ConsoleData } from '@/admin/data'
import {
  findMissingFolders,
  findOrphanFolders,
  MediaChecks,
  R2OrphanBanner,
  R2OrphanList,
} from '@/admin/media'
import type { ArtistRecord } from '@/core'
import { useStore } from '@/design'

interface FolderBannersProps {
  /** Left out for accounts that may only look. */
  onAdopt?: (folder: string) => void
  /**
   * Offered to accounts that may only look as well; the button then says "Open" instead of "Edit".
   */
  onEdit: (artist: ArtistRecord) => void
}

const NONE: readonly string[] = []

/** Where the artists and the folders of the media store do not agree. */
export function FolderBanners({ onAdopt, onEdit }: FolderBannersProps) {
  const artists = useStore(ConsoleData, state => state.artists)
  const folders = useStore(MediaChecks, state => state.rootFolders)
  // One value for both lists, so at most one is open.
  const [open, setOpen] = useState<'orphans' | 'missing' | null>(null)
  // Until the folders are loaded this works on an empty list, which has no orphans to show.
  const orphans = useMemo(() => findOrphanFolders(folders ?? NONE, artists), [folders, artists])
  // An empty list will not do here: before the folders are loaded, it would make artists look as
  // if their folders were gone.
  const missing = useMemo(() => (folders ? findMissingFolders(artists, folders) : []), [folders, artists])
  const close = () => setOpen(null)
  return (
    <>
      <R2OrphanBanner
        count={orphans.length}
        label={`unassociated R2 folder${orphans.length === 1 ? '' : 's'}`}
        onPress={() => setOpen('orphans')}
      />
      <R2OrphanBanner
        count={missing.length}
        label={`artist${missing.length === 1 ? '' : 's'} pointing to missing R2 folder`}
        onPress={() => setOpen('missing')}
      />
      <R2OrphanList
        visible={open === 'orphans'}
        title="Unassociated R2 Folders"
        items={orphans}
        keyExtractor={folder => folder}
        renderItem={folder => ({ primary: folder, secondary: 'No artist references this R2 folder' })}
        searchText={folder => folder}
        actionLabel="Adopt"
        onAction={
          onAdopt &&
          (folder => {
            // The list closes before the owner acts, so it does not stay open over the editor.
            // Without `onAdopt` the whole handler is undefined.
            close()
            onAdopt(folder)
          })
        }
        onClose={close}
      />
      <R2OrphanList
        visible={open === 'missing'}
        title="Artists Missing R2 Folder"
        items={missing}
        keyExtractor={({ artistId }) => artistId}
        renderItem={({ artistId, artistName, r2FolderName }) => ({
          primary: artistName || artistId,
          secondary: `r2FolderName: "${r2FolderName}" — not found in R2`,
        })}
        searchText={({ artistId, artistName, r2FolderName }) => `${artistId} ${artistName} ${r2FolderName}`}
        actionLabel={onAdopt ? 'Edit' : 'Open'}
        onAction={artist => {
          // Closed first here too, as `onEdit` brings up the editor.
          close()
          onEdit(artist)
        }}
        onClose={close}
      />
    </>
  )
}
