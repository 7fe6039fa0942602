/*
 * Shows one pattern read-only, as a grid of beats and as a list of its rhyme positions. The
 * summary passed in gives only the name and the duration; the positions are looked up by id in the
 * pattern provider while rendering. Grid and list draw on the same positions, but the grid has
 * room for one group per beat and a fixed number of beats, so the list is the complete account.
 */
import { StyleSheet, View } from 'react-native'
import type { PatternSummary } from '@/admin/data'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS, DmsButton } from '@/admin/kit'
import { ScrollView } from '@/design'
import { type BasePatternProvider, PatternManager } from '@/game'

/** The beats that the map shows; longer patterns go on in the list below it. */
const MAPPED_BEATS = Array.from({ length: 16 }, (_, index) => index + 1)
/**
 * A group without an entry here is still marked, but in the soft console colour.
 */
const GROUP_OUTLINES: Record<number, string> = { 1: '#F08838', 2: '#4FA8E8' }

/**
 * The provider is found by its registered name and may be absent, in which case the result is
 * undefined and not an error.
 */
const cloudPattern = (id: string) =>
  (PatternManager.getProviderByName('FirebasePattern') as BasePatternProvider | undefined)?.getPattern(id)

export function PatternDetail({ pattern, onBack }: { pattern: PatternSummary; onBack: () => void }) {
  // An unknown pattern ends up with no positions: the page still opens, with 0 in its count, an
  // unmarked grid and an empty list. In the grid, find takes the first match, so with groups 1 and
  // 2 both on beat 3, cell 3 shows G1 while the list has a row for each.
  const positions = cloudPattern(pattern.id)?.beats ?? []
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <DmsButton
        label="← Back to List"
        color={DMS_TOOLBAR_COLORS.neutral}
        onPress={onBack}
        style={styles.back}
      />
      <ConsoleText role="heading" aria-level={2} weight="bold" size="lg">
        {pattern.name}
      </ConsoleText>
      <ConsoleText tone="soft">
        {positions.length} rhyme positions in {pattern.duration || 16} beats
      </ConsoleText>
      <ConsoleText weight="semibold">Beat Map:</ConsoleText>
      <View style={styles.map}>
        {MAPPED_BEATS.map(beat => (
          <Cell key={beat} beat={beat} group={positions.find(position => position.beat === beat)?.group} />
        ))}
      </View>
      <ConsoleText weight="semibold">Rhyme Positions</ConsoleText>
      {positions.map(({ beat, group }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two positions may share a beat
        <ConsoleText key={`${beat}-${index}`} tone="soft">
          Beat {beat} → Group {group}
        </ConsoleText>
      ))}
    </ScrollView>
  )
}

function Cell({ beat, group }: { beat: number; group?: number }) {
  // The test is against undefined, not falsiness, so a group 0 would count as marked. Group 1 gets
  // its orange, group 3 the soft colour, and a beat without a group the line colour.
  const outline = group === undefined ? consoleColors.line : (GROUP_OUTLINES[group] ?? consoleColors.soft)
  return (
    <View style={[styles.cell, { borderColor: outline }, group !== undefined && styles.marked]}>
      <ConsoleText tone={group === undefined ? 'faint' : 'text'} weight="semibold">
        {beat}
      </ConsoleText>
      {group !== undefined && (
        <ConsoleText size="caption" style={{ color: outline }}>
          G{group}
        </ConsoleText>
      )}
    </View>
  )
}

/**
 * Four cells of 22% take 88% of a row. At the full width of 520 that is 457.6, plus 24 for three
 * gaps, so a fifth cell wraps and the 16 beats form four rows.
 */
const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 900, alignSelf: 'center', padding: 16, gap: 12 },
  back: { alignSelf: 'flex-start' },
  map: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, maxWidth: 520 },
  cell: {
    width: '22%',
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 8,
  },
  marked: { backgroundColor: consoleColors.raised },
})
