/*
 * The form for one artist, new or stored. `useEditor` holds the draft and is told here how to
 * name, check, save and delete it; the bar and the fields all work on that one editor. A change
 * goes in through `editor.edit` and comes back through `useStore`, which redraws the fields. The
 * media pickers take the same road, so a picked folder or image is a change like a typed one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { R2MediaPicker } from '@/admin/media'
import { type Editor, EditorBar, EditorTitle, type SaveOptions, useEditor } from '@/components/editor'
import { asTyped, FieldMultiline, FieldRow, FieldSegmented, FieldText, FieldUrl } from '@/components/fields'
import type { ArtistRecord } from '@/core'
import { ScrollView, spacing, useStore } from '@/design'
import { type ArtistDraft, contentOfArtist, makeInitial, validateArtist } from './artistDraft'

interface ArtistEditorProps {
  /** What is known of a new artist, if anything. */
  initialArtist: Partial<ArtistRecord> | null
  /**
   * Makes the ID editable and checked, fixes the heading and hides deletion, as there is nothing
   * stored to delete yet.
   */
  isCreate: boolean
  /** See `useEditor`. */
  latestArtist?: ArtistRecord
  /** Such as "3 beats"; nothing without any. */
  beatsInUse?: string | null
  permissions: { canSave: boolean; canDelete: boolean }
  /** Answers with the record as it is stored now. */
  onSave: (artist: ArtistDraft, options: SaveOptions<Partial<ArtistRecord>>) => Promise<ArtistRecord>
  /**
   * Gets a partial record, unlike the full one that `onSave` answers with.
   */
  onStored?: (artist: Partial<ArtistRecord>) => void
  onDelete: () => Promise<void>
  onCancel: () => void
}

type ArtistForm = Editor<ArtistDraft, Partial<ArtistRecord>>

export function ArtistEditor({
  initialArtist,
  isCreate,
  latestArtist,
  beatsInUse,
  permissions: { canSave, canDelete },
  onSave,
  onStored,
  onDelete,
  onCancel,
}: ArtistEditorProps) {
  const editor = useEditor<ArtistDraft, Partial<ArtistRecord>>({
    record: initialArtist,
    isNew: isCreate,
    latest: latestArtist,
    keptAt: 'console.artists.typing',
    // Taken from the draft, so for a new artist it changes as the ID is typed.
    idOf: draft => draft.artistId,
    contentOf: contentOfArtist,
    // Falls back from the name to the ID and then to a fixed text, so that there is something to
    // call even an empty draft.
    nameOf: draft => draft.artistName || draft.artistId || 'New Artist',
    toDraft: makeInitial,
    // The ID is checked only for a new artist; later it is locked, and a stored one that breaks
    // today's rules must not block a save.
    validate: draft => validateArtist(draft, isCreate),
    saveQuestion: ({ artistName }) => ({
      title: 'Save changes?',
      message: `Write "${artistName || '(unnamed)'}" to Firestore now?`,
      confirmText: 'Save',
    }),
    onSave,
    onStored,
    // With `beatsInUse` as "3 beats" the message ends in "3 beats still in use will be without
    // it."; with null or nothing that sentence falls away together with its leading space.
    deleteQuestion: ({ artistName, artistId }) => ({
      title: 'Move this artist to the trash?',
      message: `"${artistName || artistId}" will be moved to the trash. You can recover it from there, or permanently delete it from the trash bin.${beatsInUse ? ` ${beatsInUse} still in use will be without it.` : ''}`,
      confirmText: 'Move to Trash',
      destructive: true,
    }),
    onDelete,
    onCancel,
    canSave,
  })
  // Read from the draft and not from the record, so the heading of a stored artist follows the
  // typing before any save.
  const name = useStore(editor, ({ draft }) => draft.artistName)
  return (
    <View style={styles.editor}>
      <EditorTitle>{isCreate ? 'New Artist' : name || '(unnamed)'}</EditorTitle>
      <EditorBar editor={editor} canSave={canSave} canDelete={canDelete && !isCreate} />
      <ScrollView contentContainerStyle={styles.form}>
        <Fields editor={editor} isCreate={isCreate} canSave={canSave} />
      </ScrollView>
    </View>
  )
}

interface FieldsProps {
  editor: ArtistForm
  isCreate: boolean
  canSave: boolean
}

/**
 * Reads the whole draft and so redraws on each change to it, while the component around it reads
 * only the name.
 */
function Fields({ editor, isCreate, canSave }: FieldsProps) {
  const draft = useStore(editor, state => state.draft)
  // One value for both pickers, so they cannot be open at the same time.
  const [picking, setPicking] = useState<'folder' | 'image' | null>(null)
  // Takes the field first and gives back its handler: `change('artistBio')` sends just that one
  // field to the editor.
  const change = (field: keyof ArtistDraft) => (value: string) => editor.edit({ [field]: value })
  // Leaves out `licenseRequired`, which is a boolean and has its own control. These props are
  // spread before a field's own, so a field can override them: the ID does so with `editable`,
  // which locks it once the artist exists.
  const text = (field: Exclude<keyof ArtistDraft, 'licenseRequired'>) => ({
    value: draft[field],
    onChange: change(field),
    editable: canSave,
  })
  // Only for the titles of the pickers. A name of blanks counts as none, so a blank name with the
  // ID "NOV" gives "NOV".
  const displayName = draft.artistName.trim() || draft.artistId.trim() || 'new artist'
  // Closes and no more; the choice itself is written by `onPick`. The image picker looks below the
  // artist's folder, "Zaltor/" for "Zaltor", which is why its button stays disabled until a folder
  // is set.
  const closePicker = () => setPicking(null)
  return (
    <>
      <FieldRow>
        <FieldUrl
          {...text('r2FolderName')}
          label="R2 Folder Name"
          placeholder="e.g. Zaltor"
          pickWord="Browse"
          onPickRequest={() => setPicking('folder')}
        />
        <FieldUrl
          {...text('artistImageURL')}
          label="Image URL"
          onPickRequest={() => setPicking('image')}
          pickerDisabled={!draft.r2FolderName}
          pickerDisabledHint={draft.r2FolderName ? undefined : 'Set R2 Folder Name first.'}
        />
        <FieldSegmented
          label="License Required"
          options={LICENCE}
          value={draft.licenseRequired}
          onChange={licenseRequired => editor.edit({ licenseRequired })}
        />
      </FieldRow>
      <FieldText
        {...text('artistId')}
        label={isCreate ? 'Artist ID (required, manual)' : 'Artist ID (locked after create)'}
        editable={isCreate}
        {...asTyped}
      />
      <FieldText {...text('artistName')} label="Name" />
      <FieldText {...text('artistLocation')} label="Location" />
      <FieldText {...text('artistLink')} {...asTyped} label="Link" />
      <FieldMultiline {...text('artistBio')} label="Bio" />
      <R2MediaPicker
        visible={picking === 'folder'}
        mode="folder"
        title={`Choose an R2 folder for ${displayName}`}
        onPick={({ folder }) => editor.edit({ r2FolderName: folder })}
        onClose={closePicker}
      />
      <R2MediaPicker
        visible={picking === 'image'}
        prefix={`${draft.r2FolderName}/`}
        fileType="image"
        title={`Pick an image for ${displayName}`}
        onPick={({ publicUrl }) => editor.edit({ artistImageURL: publicUrl })}
        onClose={closePicker}
      />
    </>
  )
}

/**
 * The values are real booleans, matched against the draft. A record that says nothing about it
 * shows "Yes", since `makeInitial` takes only an explicit false as exempt.
 */
const LICENCE = [
  { label: 'Yes', value: true },
  { label: 'No (exempt)', value: false },
]

/**
 * The form stops growing at 1100 and stays centred, so lines do not run across a wide window.
 */
const styles = StyleSheet.create({
  editor: { flex: 1 },
  form: { width: '100%', maxWidth: 1100, alignSelf: 'center', padding: spacing.xxl },
})
