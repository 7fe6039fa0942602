/*
 * Shows the form for one announcement, new or stored. useEditor holds the draft; the preview, the
 * metadata fields and the choosers change it through that editor or through edits built on it.
 * Each new draft is also handed to the parent, while saving, deleting and cancelling go out
 * through the callbacks in the props.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { EditorBar, EditorFields, EditorTitle, type SaveOptions, useEditor } from '@/components/editor'
import { ScrollView, useStore } from '@/design'
import { AnnouncementPreviewV2 } from './AnnouncementPreviewV2'
import {
  type AnnouncementDraft,
  makeInitial,
  type StoredAnnouncement,
  toRecord,
  validate,
} from './announcementDraft'
import { Choosers } from './Choosers'
import { MetadataPanel } from './MetadataPanel'
import { deleteQuestion, saveQuestion } from './questions'
import { type Chooser, useDetailEdits } from './useDetailEdits'

interface AnnouncementEditorPanelProps {
  /** Null for a new one. */
  initialAnnouncement: StoredAnnouncement | null
  /** See `useEditor`. */
  latest?: StoredAnnouncement
  canEdit: boolean
  /**
   * Answers with the announcement as stored, which may differ from the draft it was given.
   */
  onSave: (draft: AnnouncementDraft, options: SaveOptions<StoredAnnouncement>) => Promise<StoredAnnouncement>
  onStored: (stored: StoredAnnouncement) => void
  onDelete: () => Promise<void>
  onCancel: () => void
  /**
   * Should keep its identity between renders, since the effect that calls it runs again whenever
   * it changes.
   */
  onDraftChange: (draft: AnnouncementDraft) => void
}

export function AnnouncementEditorPanel(props: AnnouncementEditorPanelProps) {
  const { initialAnnouncement, canEdit, onSave, onStored, onDelete, onCancel, onDraftChange } = props
  // Decides the heading, how the draft is validated and whether it can be deleted.
  const isCreate = initialAnnouncement === null
  const editor = useEditor<AnnouncementDraft, StoredAnnouncement>({
    record: initialAnnouncement,
    latest: props.latest,
    keptAt: 'console.announcements.typing',
    idOf: draft => draft.id,
    // An untitled draft goes by its id, and one with neither by a fixed text.
    nameOf: draft => draft.title || draft.id || 'New Announcement',
    // Takes the content in the form of a record, not with fields that just help the form, such as
    // hasOwnId.
    contentOf: draft => toRecord(draft, draft.id),
    canSave: canEdit,
    toDraft: makeInitial,
    validate: draft => validate(draft, isCreate),
    saveQuestion,
    deleteQuestion,
    // From then on the title no longer changes it.
    withId: draft => ({ ...draft, hasOwnId: true }),
    onSave,
    onStored,
    onDelete,
    onCancel,
  })
  const draft = useStore(editor, state => state.draft)
  // Runs after the first render as well, so the parent has the draft before anything is typed.
  useEffect(() => onDraftChange(draft), [draft, onDraftChange])
  // One value for all choosers, so two cannot be open at once; null means none is.
  const [chooser, setChooser] = useState<Chooser | null>(null)
  const edits = useDetailEdits(editor, isCreate, setChooser)
  // Trimmed, so a title of blanks falls through: title "  " with id "spring" gives "spring".
  const name = draft.title.trim() || draft.id.trim() || 'new announcement'

  return (
    <EditorFields value={editor}>
      <View style={styles.panel}>
        <EditorTitle>{isCreate ? 'New Announcement' : name}</EditorTitle>
        <EditorBar editor={editor} canSave={canEdit} canDelete={canEdit && !isCreate} />
        <ScrollView contentContainerStyle={styles.form}>
          <AnnouncementPreviewV2 draft={draft} edits={edits} editable={canEdit} />
          <MetadataPanel draft={draft} storedId={initialAnnouncement?.id} onUpdate={editor.edit} />
        </ScrollView>
        <Choosers editor={editor} draft={draft} name={name} open={chooser} onOpen={setChooser} />
      </View>
    </EditorFields>
  )
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  form: { padding: 16, paddingBottom: 48, gap: 24 },
})
