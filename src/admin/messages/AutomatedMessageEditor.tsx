/*
 * Edits the streak reminder: whether it is on, and the content of its two states, "atRisk" and
 * "lost". The shared editor holds the draft and takes care of saving and leaving; this component
 * turns input into changes of that draft. The cards and the hero picker both write through
 * editState, so that a change to one state leaves the other as it was.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { consoleColors, DmsButton, DmsToolbar, DmsToolbarTitle } from '@/admin/kit'
import { HeroGradientEmojiPicker } from '@/admin/pickers'
import { EditorError, useEditor, useSaveLabel } from '@/components/editor'
import type { StreakReminderConfig } from '@/components/feed'
import { FieldSegmented } from '@/components/fields'
import { ScrollView, useStore } from '@/design'
import {
  contentOfReminder,
  makeDraft,
  type ReminderDraft,
  type ReminderState,
  saveReminder,
} from './reminderDraft'
import { StateCard } from './StateCard'

/**
 * Booleans as options, because the segmented field passes the chosen value straight into the
 * draft.
 */
const SWITCH = [
  { label: 'Off', value: false },
  { label: 'On', value: true },
]

interface AutomatedMessageEditorProps {
  /** Null when nothing is stored yet. */
  config: StreakReminderConfig | null
  /**
   * Without it the save button is gone, the status offers just its present value and the cards get
   * no onChange.
   */
  canEdit: boolean
  /**
   * Given where there is something to go back to; it also serves as the editor's cancel action.
   * Without it there is no back button.
   */
  onBack?: () => void
}

export function AutomatedMessageEditor({ config, canEdit, onBack }: AutomatedMessageEditorProps) {
  // Record and latest are the same config, so what has been stored since reaches the editor
  // through the same prop. Null is allowed, and makeDraft then has to supply the starting values.
  const editor = useEditor<ReminderDraft, StreakReminderConfig>({
    record: config,
    latest: config,
    keptAt: 'console.reminder.typing',
    contentOf: contentOfReminder,
    nameOf: () => 'Streak Reminder',
    toDraft: makeDraft,
    onSave: saveReminder,
    onCancel: onBack,
    canSave: canEdit,
  })
  const draft = useStore(editor, state => state.draft)
  const isBusy = useStore(editor, state => state.isBusy)
  const saveLabel = useSaveLabel(editor)
  // Names the state whose hero is being picked, and null closes the picker. One picker thus serves
  // both cards.
  const [picking, setPicking] = useState<ReminderState | null>(null)
  // Copies at both levels: { heroEmoji: "x" } for "lost" replaces that one field, while the rest
  // of "lost" and the whole of "atRisk" are carried over.
  const editState = (state: ReminderState, changes: Partial<ReminderDraft['states'][ReminderState]>) =>
    editor.edit(({ states }) => ({ states: { ...states, [state]: { ...states[state], ...changes } } }))
  // Read from the draft at each render, so the picker opens with the present choice even if it has
  // not been saved.
  const picked = picking && draft.states[picking]

  return (
    <View style={styles.editor}>
      <DmsToolbar>
        {onBack && (
          <DmsButton label="‹ Back" color={consoleColors.line} onPress={() => void editor.leave()} />
        )}
        <DmsToolbarTitle>Streak Reminder</DmsToolbarTitle>
        {canEdit && <DmsButton label={saveLabel} disabled={isBusy} onPress={() => void editor.save()} />}
      </DmsToolbar>
      <EditorError editor={editor} />
      <ScrollView contentContainerStyle={styles.form}>
        <FieldSegmented
          label="Status (off = never shown to players)"
          options={canEdit ? SWITCH : SWITCH.filter(({ value }) => value === draft.enabled)}
          value={draft.enabled}
          onChange={enabled => canEdit && editor.edit({ enabled })}
        />
        {(['atRisk', 'lost'] as const).map(state => (
          <StateCard
            key={state}
            state={state}
            draft={draft}
            onChange={canEdit ? changes => editState(state, changes) : undefined}
            onPickHero={() => setPicking(state)}
          />
        ))}
      </ScrollView>
      <HeroGradientEmojiPicker
        visible={picking !== null}
        gradient={picked?.heroGradient ?? null}
        emoji={picked?.heroEmoji ?? null}
        category="streak"
        onApply={({ gradient, emoji }) =>
          picking && editState(picking, { heroGradient: gradient, heroEmoji: emoji })
        }
        onClose={() => setPicking(null)}
      />
    </View>
  )
}

/**
 * The form's 632 less the padding of 16 on both sides leaves 600 for the fields.
 */
const styles = StyleSheet.create({
  editor: { flex: 1 },
  form: { width: '100%', maxWidth: 632, alignSelf: 'center', padding: 16, gap: 16 },
})
