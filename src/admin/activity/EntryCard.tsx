/*
 * Draws one entry of the audit log as a card that folds open. A pressable summary shows its age,
 * verb, resource and main details, with the Restore button beside it rather than inside, so that
 * the two presses stay apart. While `isOpen` is true, a second part below adds the exact time, the
 * session and the stored images before and after the change. The card keeps no state of its own:
 * its owner says what is open or busy, and hears of presses through the callbacks.
 */
import { StyleSheet, View } from 'react-native'
import type { AuditLogEntry } from '@/admin/content'
import { Caption, ConsoleText, consoleColors, DMS_TOOLBAR_COLORS, DmsButton } from '@/admin/kit'
import { Control, ScrollView } from '@/design'
import { absoluteTime, actionVerb, detailsOf, RESOURCE_LABELS, relativeTime, VERB_COLORS } from './entryTexts'

interface EntryCardProps {
  entry: AuditLogEntry
  isOpen: boolean
  onToggle: () => void
  isBusy: boolean
  /**
   * While this is a non-empty string it takes the place of the batch button's label; null,
   * undefined and an empty string leave the usual one.
   */
  progress?: string | null
  /** How many of the loaded entries were written in the same session. */
  sessionSize: number
  /** For owners only. */
  onRestore?: () => void
  /**
   * Always given, but its button also needs `onRestore` and a session with more than one loaded
   * entry.
   */
  onRevertBatch: () => void
}

/**
 * `onRestore` is taken out of the props, so `more` carries only what the details part needs
 * besides the entry. Whether it is there is the one sign that this account may take entries back:
 * it shows the Restore button here and goes on as `canRevert`.
 */
export function EntryCard({ entry, isOpen, onToggle, onRestore, ...more }: EntryCardProps) {
  const { action, resourceType, resourceName, timestamp } = entry
  const verb = actionVerb(action)
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Control
          aria-expanded={isOpen}
          gap={{ x: 8, y: 8 }}
          onPress={onToggle}
          style={({ pressed }) => [styles.summary, pressed && styles.pressed]}
        >
          <View style={styles.what}>
            <ConsoleText tone="soft" size="body">
              {relativeTime(timestamp)}
            </ConsoleText>
            <View style={[styles.badge, { backgroundColor: VERB_COLORS[verb] ?? '#888' }]}>
              <ConsoleText size="caption" weight="bold" style={styles.verb}>
                {verb.toUpperCase()}
              </ConsoleText>
            </View>
          </View>
          <View style={styles.texts}>
            <ConsoleText weight="semibold" numberOfLines={1}>
              {RESOURCE_LABELS[resourceType] ?? resourceType} · {resourceName}
            </ConsoleText>
            <ConsoleText tone="soft" size="body" numberOfLines={1}>
              {detailsOf(entry)}
            </ConsoleText>
          </View>
        </Control>
        {onRestore && <DmsButton label="Restore" disabled={more.isBusy} onPress={onRestore} />}
      </View>
      {isOpen && <Details entry={entry} canRevert={onRestore !== undefined} {...more} />}
    </View>
  )
}

interface DetailsProps
  extends Pick<EntryCardProps, 'entry' | 'isBusy' | 'progress' | 'sessionSize' | 'onRevertBatch'> {
  canRevert: boolean
}

/**
 * The batch button needs the right to revert and at least two loaded entries of the session: a
 * `sessionSize` of 1 shows none, 2 shows "Revert all 2 entries in this batch". The number counts
 * only what is loaded, so the batch itself may turn out larger.
 */
function Details({ entry, canRevert, isBusy, progress, sessionSize, onRevertBatch }: DetailsProps) {
  const { timestamp, platform, appVersion, sessionId, before, after } = entry
  return (
    <View style={styles.details}>
      <ConsoleText tone="soft" size="body">
        {absoluteTime(timestamp)} · {platform} · v{appVersion}
      </ConsoleText>
      <ConsoleText tone="faint" size="body" selectable>
        session: {sessionId}
      </ConsoleText>
      {canRevert && sessionSize > 1 && (
        <DmsButton
          label={progress || `Revert all ${sessionSize} entries in this batch`}
          color={DMS_TOOLBAR_COLORS.danger}
          disabled={isBusy}
          onPress={onRevertBatch}
          style={styles.batch}
        />
      )}
      <View style={styles.images}>
        <Image title="before" image={before} missing="(did not exist)" />
        <Image title="after" image={after} missing="(deleted)" />
      </View>
    </View>
  )
}

/**
 * A null image gives the `missing` text, so a creation reads "(did not exist)" on its left side.
 * An empty object is truthy and is printed as {}. The `tabIndex` lets the keyboard reach the box
 * and scroll it.
 */
function Image({ title, image, missing }: { title: string; image: object | null; missing: string }) {
  return (
    <View style={styles.image}>
      <Caption>{title}</Caption>
      <ScrollView style={styles.json} tabIndex={0}>
        <ConsoleText selectable size="body" style={styles.code}>
          {image ? JSON.stringify(image, null, 2) : missing}
        </ConsoleText>
      </ScrollView>
    </View>
  )
}

/**
 * The two images have a basis of 280 and a gap of 12, so they stand side by side from 572 of inner
 * width on and wrap below each other under that. `maxHeight` makes a long record scroll in its own
 * box instead of stretching the card.
 */
const styles = StyleSheet.create({
  card: {
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.bar,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 12 },
  summary: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 6,
    padding: 12,
  },
  pressed: { opacity: 0.8 },
  what: { flexDirection: 'row', alignItems: 'center', gap: 8, width: 168 },
  badge: { borderRadius: 4, paddingHorizontal: 6, paddingVertical: 2 },
  verb: { color: '#000000' },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180, gap: 2 },
  details: { gap: 8, padding: 12, borderTopWidth: 1, borderTopColor: consoleColors.line },
  batch: { alignSelf: 'flex-start' },
  images: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  image: { flexGrow: 1, flexBasis: 280, gap: 6, minWidth: 0 },
  json: { maxHeight: 360, borderRadius: 6, backgroundColor: consoleColors.page },
  code: { fontFamily: 'monospace', padding: 10 },
})
