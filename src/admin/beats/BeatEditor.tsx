/*
 * Puts the beat form on the screen: title and save bar, the fields, the timing studio and two
 * pickers that lie over them. The draft lives in the form that useBeatForm returns, and the parts
 * read and edit it there instead of passing values to each other. This component itself holds only
 * which picker is open. The chosen artist is looked up from the draft's artistId on each render,
 * and its folder decides where sounds are picked from.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ArtistPicker } from '@/admin/artists'
import { R2MediaPicker } from '@/admin/media'
import { EditorBar, EditorFields, EditorTitle } from '@/components/editor'
import { ScrollView, spacing, useStore } from '@/design'
import { BeatFields } from './BeatFields'
import { StillMissing } from './StillMissing'
import { BeatTimingStudio } from './studio/BeatTimingStudio'
import { type BeatEditorProps, useBeatForm } from './useBeatForm'

/** Edits one beat of the catalogue. Where it is stored is its owner's business. */
export function BeatEditor(props: BeatEditorProps) {
  const { isCreate, permissions = {}, artists } = props
  // Without permissions a beat can be saved but not deleted. A new beat offers no deletion even
  // with the permission.
  const { canSave = true, canDelete = false } = permissions
  const { form, withId } = useBeatForm(props)
  // One state for both pickers, so they can never be open together.
  const [open, setOpen] = useState<'artists' | 'sounds' | null>(null)
  const artistId = useStore(form, ({ draft }) => draft.artistId)
  // For the pickers' titles: the trimmed beat title, or else the ID, typed or derived. If both are
  // empty the titles say "new beat".
  const name = useStore(form, ({ draft }) => draft.beatTitle.trim() || withId(draft).beatId.trim())
  const title = useStore(form, ({ draft }) => draft.beatTitle)
  // Undefined while no artist is chosen, and also when the ID is not in the list.
  const artist = artists.find(artist => artist.artistId === artistId)
  const close = () => setOpen(null)
  return (
    <EditorFields value={form}>
      <View style={styles.editor}>
        <EditorTitle>{isCreate ? 'New Beat' : title || '(untitled)'}</EditorTitle>
        <EditorBar editor={form} canSave={canSave} canDelete={canDelete && !isCreate} />
        <ScrollView contentContainerStyle={styles.form}>
          <StillMissing form={form} artist={artist} />
          <BeatFields
            {...props}
            form={form}
            withId={withId}
            artist={artist}
            editable={canSave}
            onPickArtist={() => setOpen('artists')}
            onPickSound={() => setOpen('sounds')}
          />
          <BeatTimingStudio editor={form} artistName={artist?.artistName} />
        </ScrollView>
        <ArtistPicker
          visible={open === 'artists'}
          title={`Pick artist for ${name || 'new beat'}`}
          artists={artists}
          selectedArtistId={artistId}
          onClose={close}
          onPick={picked => {
            // A sound lies in its artist's folder.
            form.edit(({ url }) => ({
              artistId: picked.artistId,
              url: picked.artistId === artistId ? url : '',
            }))
            close()
          }}
        />
        <R2MediaPicker
          visible={open === 'sounds'}
          title={`Pick an MP3 for ${name || 'new beat'}`}
          prefix={`${artist?.r2FolderName}/`}
          fileType="audio"
          onClose={close}
          onPick={({ publicUrl }) => form.edit({ url: publicUrl })}
        />
      </View>
    </EditorFields>
  )
}

const styles = StyleSheet.create({
  editor: { flex: 1 },
  form: { width: '100%', maxWidth: 960, alignSelf: 'center', padding: spacing.xxl },
})
