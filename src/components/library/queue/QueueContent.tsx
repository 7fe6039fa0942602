/*
 * Lays out the queue for both designs: a header with the count and a "Clear" button, and below it
 * one long list. The rows from useQueue are beats, with a SEPARATOR among them where the lined-up
 * ones end. The count and "Clear" concern only the lined-up beats, while the list also holds the
 * others.
 */
import { StyleSheet, View } from 'react-native'
import {
  Control,
  DangerButtonV2,
  LongList,
  MaxContentWidth,
  Message,
  ScreenHeader,
  ScreenHeaderV2,
  SettlingShield,
  usePlayerBottomPadding,
} from '@/design'
import { QUEUE_ROW_HEIGHT, QueueRow, UpNext } from './QueueRow'
import { QueueText, useQueueLook } from './queueLook'
import { type QueueEntry, queueActions, SEPARATOR, useQueue } from './useQueue'

const WIDEST = 1000

/** What plays and what comes next. */
export function QueueContent({ onClose }: { onClose: () => void }) {
  const { rows, priorityCount } = useQueue()
  const { isV2 } = useQueueLook()
  const Header = isV2 ? ScreenHeaderV2 : ScreenHeader
  const bottom = usePlayerBottomPadding() + 20
  // Nothing lined up is not the same as no rows: "Queue (0)" with "Clear" disabled can stand above
  // a list that still has beats. EmptyQueue is for a list without a single row.
  const isEmpty = priorityCount === 0
  const clear = () => void queueActions.clear(priorityCount)
  return (
    <View style={styles.fill}>
      <Header
        title={`Queue (${priorityCount})`}
        onBack={onClose}
        centerTitle
        trailing={
          isV2 ? (
            <DangerButtonV2 title="Clear" disabled={isEmpty} onPress={clear} />
          ) : (
            <Control disabled={isEmpty} onPress={clear}>
              <QueueText tone={isEmpty ? 'muted' : 'error'} size="md" isStrong>
                Clear
              </QueueText>
            </Control>
          )
        }
      />
      <MaxContentWidth maxWidth={WIDEST} style={styles.fill}>
        <LongList
          data={rows}
          keyOf={row => (row === SEPARATOR ? row : row.key)}
          rowHeight={QUEUE_ROW_HEIGHT}
          renderItem={renderRow}
          ListEmptyComponent={EmptyQueue}
          style={styles.fill}
          coveredBelow={bottom}
        />
        <SettlingShield shown={rows} />
      </MaxContentWidth>
    </View>
  )
}

/**
 * Stands outside the component so that the list gets the same function on every render. The
 * separator has no entry to draw and is its own key in the list, so it may occur only once.
 */
const renderRow = ({ item }: { item: QueueEntry | typeof SEPARATOR }) =>
  item === SEPARATOR ? <UpNext /> : <QueueRow entry={item} />

const EmptyQueue = () => (
  <Message role="status" style={styles.empty}>
    <QueueText size="lg" isStrong>
      Queue is empty
    </QueueText>
    <QueueText tone="secondary">Play a beat from the library to add it to the queue</QueueText>
  </Message>
)

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { alignItems: 'center', gap: 8, paddingVertical: 48 },
})
