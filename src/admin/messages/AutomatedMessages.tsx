/*
 * Shows the messages the app sends by itself, a list on one side and the editor of the selected
 * one on the other. The list is fixed in code, while the store adds whether each is on and its
 * content, matched by id. Until the stored messages have been read neither pane is drawn, so that
 * an unread message is not taken for one that was never stored.
 */
import { type ReactNode, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { useFeedDocuments } from '@/admin/data'
import { ConsoleText, DmsToolbar, DmsToolbarTitle, TwoPanes, Unread } from '@/admin/kit'
import { STREAK_REMINDER_TYPE, type StreakReminderConfig } from '@/components/feed'
import { AutomatedMessageEditor } from './AutomatedMessageEditor'
import { AutomatedMessagesPanel } from './AutomatedMessagesPanel'

/**
 * The ids must equal those of the stored documents, since both the switch and the editor's config
 * are looked up by them.
 */
const AUTOMATED_MESSAGES = [
  {
    id: STREAK_REMINDER_TYPE,
    label: 'Streak Reminder',
    description:
      'Reminds players when their daily streak is at risk, or nudges lapsed players to start a new one. Button → Play Menu.',
  },
]

/** The stored messages by id; undefined until they have been read. */
function useSystemMessages() {
  const { value, error, retry } = useFeedDocuments<StreakReminderConfig>('systemMessages')
  // Undefined passes through as it is, while an empty result becomes an empty map, which counts as
  // read.
  const messages = useMemo(() => value && new Map(value.map(message => [message.id, message])), [value])
  return { messages, error, retry }
}

interface AutomatedMessagesProps {
  /** Leads to the other half of the home feed. */
  toggle: ReactNode
  /**
   * Held by the parent, so the choice can outlast this component; null means that nothing is
   * selected.
   */
  selectedId: string | null
  onSelect: (id: string | null) => void
}

export function AutomatedMessages({ toggle, selectedId, onSelect }: AutomatedMessagesProps) {
  // Viewing needs no check here; the right to edit is only passed down to the editor.
  const canEdit = useAdminAuth().can('homeFeed', 'edit')
  const { messages, error, retry } = useSystemMessages()
  const toolbar = (
    <DmsToolbar>
      {toggle}
      <DmsToolbarTitle>Automated</DmsToolbarTitle>
    </DmsToolbar>
  )
  // Covers both waiting and failure: the error is null in the first case and has a message in the
  // second.
  if (!messages) {
    return (
      <View style={styles.area}>
        {toolbar}
        <Unread what="The messages" error={error?.message ?? null} onRetry={retry} />
      </View>
    )
  }
  // A message with no stored document, or without the field, counts as off.
  const items = AUTOMATED_MESSAGES.map(item => ({
    ...item,
    enabled: messages.get(item.id)?.enabled === true,
  }))
  // The detail is a function because the panes tell it whether it stands alone. Only then does the
  // editor get a way back, which clears the selection; beside the list it needs none.
  return (
    <View style={styles.area}>
      {toolbar}
      <TwoPanes
        list={<AutomatedMessagesPanel items={items} selectedId={selectedId} onSelect={onSelect} />}
        detail={
          selectedId &&
          (isAlone => (
            <AutomatedMessageEditor
              config={messages.get(selectedId) ?? null}
              canEdit={canEdit}
              onBack={isAlone ? () => onSelect(null) : undefined}
            />
          ))
        }
        empty={
          <View style={styles.empty}>
            <ConsoleText tone="soft">Select an automated message</ConsoleText>
          </View>
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
})
