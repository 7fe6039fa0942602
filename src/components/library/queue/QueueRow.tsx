/*
 * Draws the two kinds of row in the queue list: a beat, and the divider before the beats that
 * follow by themselves. Pressing a beat jumps to it, and lined-up beats also have buttons to move
 * or remove them. Each press hands the whole entry to queueActions and changes nothing here, so a
 * row looks different only once it is given a new entry.
 */
import { StyleSheet, View } from 'react-native'
import { Control, useResponsiveLayout } from '@/design'
import { QueueSign, QueueText, useQueueLook } from './queueLook'
import { type QueueEntry, queueActions } from './useQueue'

/**
 * Both kinds of row take this as their minimum height, and QueueContent tells the list to reckon
 * with it, so a row that grew taller would no longer match. The two move buttons, 30 each, just
 * fit one above the other.
 */
export const QUEUE_ROW_HEIGHT = 64

/**
 * The control that plays the beat fills the row and is rendered first, so the buttons after it lie
 * on top and get their own presses. The texts let presses through to it, and they are hidden from
 * screen readers because its label already names title and artist.
 */
export function QueueRow({ entry }: { entry: QueueEntry }) {
  const { priority, current } = useQueueLook()
  const { isNarrow } = useResponsiveLayout()
  const { title, artist, isCurrent, isPriority } = entry
  // In a wide window a row without buttons keeps the empty columns, so that all titles start at
  // the same place. A narrow one gives that room to the texts: 28 + 32 for the columns and two
  // gaps of 12, which makes 84.
  const hasButtons = isPriority || !isNarrow
  const tone = isCurrent ? 'accent' : 'primary'
  return (
    <View style={[styles.row, isCurrent && current, isPriority && [styles.marked, priority]]}>
      <Control
        label={`Play ${title}, ${artist}`}
        aria-current={isCurrent || undefined}
        gap={{ x: 0, y: 0 }}
        onPress={() => queueActions.jump(entry)}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
      {hasButtons && (
        <View style={styles.moves}>
          {isPriority && (
            <>
              <MoveButton entry={entry} by={-1} isPossible={entry.canMoveUp} />
              <MoveButton entry={entry} by={1} isPossible={entry.canMoveDown} />
            </>
          )}
        </View>
      )}
      <View style={styles.texts} aria-hidden>
        <View style={styles.line}>
          <QueueText verbatim tone={tone} size="md" isStrong style={styles.fill}>
            {isCurrent ? `▶ ${title}` : title}
          </QueueText>
          {!isNarrow && <QueueText tone={isCurrent ? 'accent' : 'secondary'}>{entry.tempo}</QueueText>}
        </View>
        <View style={styles.line}>
          <QueueText verbatim tone="secondary" style={styles.artist}>
            {artist}
          </QueueText>
          {!isNarrow && (
            <QueueText tone="secondary" style={styles.tags}>
              {entry.tags}
            </QueueText>
          )}
        </View>
      </View>
      {hasButtons && (
        <View style={styles.remove}>
          {isPriority && (
            <Control
              label={`Remove ${title} from the queue`}
              gap={{ x: 12 }}
              onPress={() => void queueActions.remove(entry)}
              style={styles.button}
            >
              <QueueSign sign="remove" />
            </Control>
          )}
        </View>
      )}
    </View>
  )
}

/**
 * At the end of its range a button is disabled but stays in place, so the other one does not shift
 * under the finger.
 */
function MoveButton({ entry, by, isPossible }: { entry: QueueEntry; by: -1 | 1; isPossible: boolean }) {
  // Serves both as the last word of the spoken label and as the name of the sign.
  const direction = by === -1 ? 'up' : 'down'
  return (
    <Control
      label={`Move ${entry.title} ${direction}`}
      disabled={!isPossible}
      repeats
      gap={{ x: 12, y: 0 }}
      onPress={() => queueActions.move(entry, by)}
      style={styles.button}
    >
      <QueueSign sign={direction} isOff={!isPossible} />
    </Control>
  )
}

/** Between what the player has lined up and what follows by itself. */
export function UpNext() {
  const { isV2, line } = useQueueLook()
  // The same element is placed on both sides of the words, and each copy takes half of the room
  // left over.
  const rule = <View style={[styles.rule, { backgroundColor: line }]} />
  return (
    <View style={styles.row}>
      {rule}
      <QueueText tone="muted" isStrong style={isV2 && styles.spaced}>
        {isV2 ? 'UP NEXT' : 'Up Next'}
      </QueueText>
      {rule}
    </View>
  )
}

/**
 * A marked row starts its content where the others do: its padding of 14 and its edge of 3 add up
 * to their 17. In the second line the tags shrink more readily than the artist, three to one for
 * equal widths, so the artist stays readable longer.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: QUEUE_ROW_HEIGHT,
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 17,
    paddingRight: 14,
  },
  // Only here is there an edge: forced colours also paint a transparent one.
  marked: { paddingLeft: 14, borderLeftWidth: 3 },
  pressed: { backgroundColor: 'rgba(255, 255, 255, 0.07)' },
  moves: { width: 28 },
  remove: { width: 32 },
  button: { minHeight: 30, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 2, pointerEvents: 'none' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  artist: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
  tags: { flexShrink: 3, minWidth: 0, maxWidth: '70%' },
  rule: { flex: 1, height: StyleSheet.hairlineWidth },
  spaced: { letterSpacing: 1 },
})
