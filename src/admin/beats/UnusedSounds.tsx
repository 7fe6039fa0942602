/*
 * Shows a banner with the number of orphaned files in MediaChecks, and a searchable list of them
 * that opens when the banner is pressed. Choosing a file there hands it to onAdopt, and the caller
 * does the rest. Without onAdopt the list gets no action.
 */
import { useState } from 'react'
import { MediaChecks, R2OrphanBanner, type R2OrphanFile, R2OrphanList } from '@/admin/media'
import { useStore } from '@/design'

/** Says which sound in the media store has no beat yet, and makes one of it. */
export function UnusedSounds({ onAdopt }: { onAdopt?: (file: R2OrphanFile) => void }) {
  const files = useStore(MediaChecks, state => state.orphanFiles)
  // Whether the list is open is kept only here; pressing the banner, adopting and closing are what
  // change it.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <R2OrphanBanner
        count={files.length}
        label={`unassociated MP3${files.length === 1 ? '' : 's'} in R2`}
        onPress={() => setOpen(true)}
      />
      <R2OrphanList
        visible={isOpen}
        title="Unassociated MP3s"
        items={files}
        keyExtractor={({ key, artistId }) => `${artistId} ${key}`}
        renderItem={({ key, artistName, artistId, r2FolderName }) => ({
          primary: key.split('/').at(-1) ?? key,
          secondary: `${artistName || artistId || '(unknown artist)'} · ${r2FolderName}/`,
        })}
        searchText={({ key, artistName, artistId }) => `${key} ${artistName ?? ''} ${artistId}`}
        actionLabel="Adopt as Beat"
        onAction={
          onAdopt &&
          (file => {
            // The list closes first, so it is not left open over whatever onAdopt brings up.
            setOpen(false)
            onAdopt(file)
          })
        }
        onClose={() => setOpen(false)}
      />
    </>
  )
}
