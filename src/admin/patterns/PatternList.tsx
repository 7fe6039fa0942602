/*
 * Lists the patterns held in the ConsoleData store and reports the one that is pressed. The
 * toolbar's count and the list read the same array, so they agree. The toolbar stands outside
 * UnlessUnread and the list inside it, so the title and count are drawn whatever UnlessUnread
 * makes of its content. Nothing is loaded or changed here.
 */
import { StyleSheet, View } from 'react-native'
import { ConsoleData, type PatternSummary, UnlessUnread } from '@/admin/data'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS, DmsToolbar, DmsToolbarTitle } from '@/admin/kit'
import { counted } from '@/core'
import { Control, LongList, useStore } from '@/design'

/**
 * onSelect receives the whole summary and not just its id, so the caller can show name and
 * duration without another lookup.
 */
export function PatternList({ onSelect }: { onSelect: (pattern: PatternSummary) => void }) {
  // The selector narrows the store to the patterns, the only part this view depends on.
  const patterns = useStore(ConsoleData, state => state.patterns)
  return (
    <View style={styles.area}>
      <DmsToolbar>
        <DmsToolbarTitle>Patterns</DmsToolbarTitle>
        <ConsoleText tone="soft">{counted(patterns.length, 'pattern')}</ConsoleText>
      </DmsToolbar>
      <UnlessUnread resourceType="pattern" what="The patterns">
        <LongList
          data={patterns}
          keyOf={pattern => pattern.id}
          contentContainerStyle={styles.list}
          renderItem={({ item }) => <PatternCard pattern={item} onPress={() => onSelect(item)} />}
          ListEmptyComponent={
            <ConsoleText tone="soft">No patterns found. Upload patterns to get started.</ConsoleText>
          }
        />
      </UnlessUnread>
    </View>
  )
}

/**
 * A card holds no state and gets its press handler ready-made, already bound to its pattern by
 * renderItem. The name may shrink, so a long one gives way within the row and leaves space for the
 * badge, which appears only when isFirebase is set.
 */
function PatternCard({ pattern, onPress }: { pattern: PatternSummary; onPress: () => void }) {
  const { name, beatCount, duration, isFirebase } = pattern
  return (
    <Control
      gap={{ x: 0, y: 10 }}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.heading}>
        <ConsoleText weight="bold" style={{ flexShrink: 1 }}>
          {name}
        </ConsoleText>
        {isFirebase && (
          <ConsoleText size="caption" weight="bold" style={styles.badge}>
            Firebase
          </ConsoleText>
        )}
      </View>
      <ConsoleText tone="soft" size="body">
        {beatCount} beats · {duration} total
      </ConsoleText>
      <ConsoleText tone="faint" size="body">
        Rhyme scheme pattern with {beatCount} rhyme positions
      </ConsoleText>
    </Control>
  )
}

/**
 * The area takes the full height so that the list can scroll below the toolbar, while its content
 * stays centred and stops widening at 900. The list's gap of 10 equals the vertical gap given to
 * each card.
 */
const styles = StyleSheet.create({
  area: { flex: 1 },
  list: { width: '100%', maxWidth: 900, alignSelf: 'center', padding: 16, gap: 10 },
  card: {
    gap: 4,
    padding: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  pressed: { opacity: 0.8 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  badge: {
    backgroundColor: DMS_TOOLBAR_COLORS.primary,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
  },
})
