/*
 * Edits the lists of genres and moods that beats can be tagged with. The lists come from
 * ConsoleData, and until they are read a notice with a retry takes the editor's place. After that
 * a shared editor object holds the draft: both columns edit it, and saveMaster writes the two
 * lists together. Rows left blank or doubled are tidied a little later, away from the list being
 * typed in.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { ConsoleData, NOT_LOADED } from '@/admin/data'
import { ConsoleText, DmsButton, DmsToolbar, DmsToolbarTitle, Unread } from '@/admin/kit'
import { type Editor, EditorError, useEditor, useSaveLabel } from '@/components/editor'
import { ScrollView, useStore } from '@/design'
import { afterLatePresses } from '@/platform/clock'
import { Column } from './Column'
import { cleaned, type Master, saveMaster, toMaster } from './saveMaster'

/**
 * The constant keys are those of Master, so one key picks a column's entries and also names the
 * field to edit.
 */
const COLUMNS = [
  { key: 'genres', title: 'Genres', noun: 'Genre', example: 'e.g. Boom Bap' },
  { key: 'moods', title: 'Moods', noun: 'Mood', example: 'e.g. Energetic' },
] as const

export function GenresMoodsEditor() {
  // Genres alone stand for the whole record here. MasterEditor is a component of its own so that
  // its draft does not start from the NOT_LOADED marker.
  const isRead = useStore(ConsoleData, state => state.genresMoods.genres !== NOT_LOADED)
  const error = useStore(ConsoleData, state => state.errors.genresMoods ?? null)
  if (isRead) return <MasterEditor />
  return (
    <Unread
      what="The genres and moods"
      error={error}
      onRetry={() => void ConsoleData.refresh('genresMoods')}
    />
  )
}

function MasterEditor() {
  const canSave = useAdminAuth().can('genres', 'edit')
  // Serves both as the record to edit and as the latest one, so the editor learns of lists that
  // are read anew.
  const stored = useStore(ConsoleData, state => state.genresMoods)
  const editor = useEditor<Master, Master>({
    record: stored,
    latest: stored,
    keptAt: 'console.genres.typing',
    nameOf: () => 'Genres & Moods',
    toDraft: toMaster,
    contentOf: cleaned,
    // Counts what will be written, not the rows on screen: "Trap", " trap" and an empty row count
    // as one genre.
    saveQuestion(draft) {
      const { genres, moods } = cleaned(draft)
      return {
        title: 'Save Genres & Moods?',
        message: `Write ${genres.length} genres and ${moods.length} moods to Firestore now?`,
        confirmText: 'Save',
      }
    },
    onSave: saveMaster,
    canSave,
  })
  const draft = useStore(editor, state => state.draft)
  const isBusy = useStore(editor, state => state.isBusy)
  // A column reports its key on focus and null on blur.
  const setTypedIn = useTidyRows(editor)
  const saveLabel = useSaveLabel(editor, 'Save Changes')
  return (
    <View style={styles.area}>
      <DmsToolbar>
        <DmsToolbarTitle>Genres & Moods</DmsToolbarTitle>
        {canSave && <DmsButton label={saveLabel} disabled={isBusy} onPress={() => void editor.save()} />}
      </DmsToolbar>
      <EditorError editor={editor} />
      <ScrollView contentContainerStyle={styles.page}>
        <ConsoleText size="body" tone="soft">
          The values here populate the Genres and Moods dropdowns in the Beat editor. Each beat can be tagged
          with up to three of each. Keep this list curated and finite.
        </ConsoleText>
        <View style={styles.columns}>
          {COLUMNS.map(({ key, ...texts }) => (
            <Column
              {...texts}
              key={key}
              entries={draft[key]}
              onTyping={isTyping => setTypedIn(isTyping ? key : null)}
              onChange={canSave ? change => editor.edit(now => ({ [key]: change(now[key]) })) : undefined}
            />
          ))}
        </View>
      </ScrollView>
    </View>
  )
}

/** By then a press that took the keyboard away has ended where it began. */
const PRESSED_MS = 300

/** Rows that were not stored go after the save, from the list in which nobody types. Returns how to tell that one. */
function useTidyRows(editor: Editor<Master>) {
  const [typedIn, setTypedIn] = useState<keyof Master | null>(null)
  // Read for the effect's sake: a change of the stored lists starts another round of tidying.
  const stored = useStore(editor, state => state.stored)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each save leaves rows behind
  useEffect(
    () =>
      afterLatePresses(PRESSED_MS, () => {
        // With "genres" typed in, moods alone are tidied; the genres follow once typedIn changes
        // and the effect runs again. With null, both are. Tidying at once could shift rows under a
        // press still going on, hence the wait.
        for (const { key } of COLUMNS) if (key !== typedIn) editor.tidy(key)
      }),
    [editor, stored, typedIn],
  )
  return setTypedIn
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  page: { width: '100%', maxWidth: 1100, alignSelf: 'center', padding: 16, gap: 16 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: 24 },
})
