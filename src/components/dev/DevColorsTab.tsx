/*
 * Shows two lists for the current route: the theme tokens it read, in groups, and the hex colours
 * written by hand, with a mark on those the theme also holds. `ThemeTracker` lives outside React,
 * so the tab subscribes to it and renders again at each notice. Each render asks for the route and
 * runs the audit afresh; the tab keeps no copy of the results.
 */
import { useEffect, useReducer } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type RouteName, ThemeTracker, type TrackedColor, useDesignTokens } from '@/design'
import { auditColors, groupTokensByCategory } from './colorAudit'

/** A list of colours shows its length and its first one. */
const textOf = (value: TrackedColor['value']) =>
  typeof value === 'string' ? value : `[${value.length}] ${value[0]}…`

/** Which colours the screen in front uses, and where they come from. */
export function DevColorsTab() {
  // The count is never read. It goes up only because React renders again when a reducer's state
  // differs from the last.
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  // What `subscribe` returns becomes the effect's clean-up. The empty list keeps the subscription
  // for as long as the tab is mounted, and `redraw` stays the same function throughout.
  useEffect(() => ThemeTracker.subscribe(redraw), [])
  // The cast checks nothing at run time. Null means that no route is known, and the texts below
  // have a case for it.
  const routeName = ThemeTracker.getCurrentRoute() as RouteName | null
  const { reads, handWritten } = auditColors(routeName, useDesignTokens().name)

  return (
    <>
      <Text style={styles.route}>{routeName ?? '(no route)'}</Text>
      <Header>{`Theme tokens used (${reads.length})`}</Header>
      {reads.length === 0 && (
        <Text style={styles.note}>
          No theme reads recorded yet — interact with the screen, then reopen this panel.
        </Text>
      )}
      {groupTokensByCategory(reads).map(({ title, items }) => (
        <View key={title} style={styles.group}>
          <Text style={styles.caption}>{`${title} (${items.length})`}</Text>
          {items.map(({ path, value }) => (
            <ColorRow key={path} color={String([value].flat()[0])} label={path} value={textOf(value)} />
          ))}
        </View>
      ))}
      <Header>{`Hardcoded hex on this screen (${handWritten.length})`}</Header>
      {handWritten.length === 0 && (
        <Text style={styles.note}>{routeName ? 'None — clean!' : 'No file mapping for this route.'}</Text>
      )}
      {handWritten.map(({ hex, place, isInTheme }, index) => (
        <ColorRow
          // biome-ignore lint/suspicious/noArrayIndexKey: a line may hold the same colour twice
          key={index}
          color={hex}
          label={isInTheme ? `${place}  ⚠ matches theme` : place}
          value={hex}
          isFlagged={isInTheme}
        />
      ))}
    </>
  )
}

/**
 * Takes one string, not nodes: a count has to be put in through a template text, as `Used ({n})`
 * in JSX would make several children and not compile.
 */
const Header = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={2} style={styles.header}>
    {children}
  </Text>
)

/**
 * Swatch and text come in apart because a token may hold a list. For ['#111', '#222'] the caller
 * wraps and flattens the value and takes the first entry, so the swatch gets '#111', while
 * `textOf` writes '[2] #111…'.
 */
function ColorRow(props: { color: string; label: string; value: string; isFlagged?: boolean }) {
  return (
    <View style={styles.row}>
      <View style={[styles.swatch, { backgroundColor: props.color }]} />
      <View style={styles.texts}>
        <Text style={[styles.label, props.isFlagged && styles.flagged]}>{props.label}</Text>
        <Text style={styles.value}>{props.value}</Text>
      </View>
    </View>
  )
}

/**
 * `texts` may shrink, so a long path wraps beside its swatch instead of running past the edge.
 */
const styles = StyleSheet.create({
  route: { color: '#FFFFFF', fontFamily: 'Nunito-Bold', fontSize: 14 },
  header: {
    color: '#9CA3AF',
    fontFamily: 'Nunito-Bold',
    fontSize: 11,
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    marginTop: 4,
  },
  note: { color: '#D1D5DB', fontFamily: 'Nunito-Regular', fontSize: 12 },
  group: { gap: 6 },
  caption: { color: '#D1D5DB', fontFamily: 'Nunito-SemiBold', fontSize: 12 },
  row: { flexDirection: 'row', gap: 8 },
  swatch: { width: 24, height: 24, borderRadius: 6, borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.3)' },
  texts: { flexShrink: 1 },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-Medium', fontSize: 12 },
  flagged: { color: '#fbbf24' },
  value: { color: '#D1D5DB', fontFamily: 'monospace', fontSize: 11 },
})
