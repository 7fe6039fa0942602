/*
 * Shows the state of the running beat as a row of labelled values below the grid. Everything is
 * read from the VisualizerManager store, turned into a list of items in which missing values are
 * null, and drawn from that list. The component changes nothing in the store.
 */
import { StyleSheet, Text, View } from 'react-native'
import { type Theme, useStore, useTheme, useThemedStyles } from '@/design'
import { VisualizerManager } from '@/game'

/** What plays, in words and figures. */
export function GridStatus({ bottomPadding }: { bottomPadding: number }) {
  const { colors } = useTheme()
  const styles = useThemedStyles(createStyles)
  const bpm = useStore(VisualizerManager, state => state.bpm)
  const bar = useStore(VisualizerManager, state => state.currentBarInt)
  const beat = useStore(VisualizerManager, state => state.currentBeatInt)
  // Prefers the template's id and falls back to the pattern's own; without a pattern the item is
  // left out.
  const pattern = useStore(VisualizerManager, state => state.pattern?.templateId ?? state.pattern?.patternId)
  const isPlaying = useStore(VisualizerManager, state => state.isPlaying)
  const isPaused = useStore(VisualizerManager, state => state.isPaused)

  // Playing wins over paused, and neither means stopped. A bpm of 0 is left out like a missing
  // one, but a bar is left out only when it is null, so bar 0 would still show.
  const items = [
    { label: 'Status', value: isPlaying ? 'Playing' : isPaused ? 'Paused' : 'Stopped' },
    bpm ? { label: 'BPM', value: bpm } : null,
    bar === null ? null : { label: 'Position', value: `Bar ${bar}, Beat ${beat}` },
    pattern ? { label: 'Pattern', value: pattern } : null,
  ]
  // The labels serve as keys and must stay different from each other. With a bottom padding of 20
  // the lower padding becomes 24, in place of the vertical padding from the theme.
  return (
    <View style={[styles.bar, bottomPadding > 0 && { paddingBottom: 4 + bottomPadding }]}>
      {items.map(
        item =>
          item && (
            <View key={item.label} style={styles.item}>
              <Text style={styles.label}>{item.label}</Text>
              <Text style={[styles.value, item.value === 'Playing' && { color: colors.status.success }]}>
                {item.value}
              </Text>
            </View>
          ),
      )}
    </View>
  )
}

/**
 * Stands outside the component, so the function keeps its identity from render to render; the
 * theme comes in as its argument.
 */
const createStyles = ({ borderWidth, colors, spacing, typography }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      paddingVertical: spacing.md,
      backgroundColor: colors.background.surfaceElevated,
      borderTopWidth: borderWidth.thin,
      borderTopColor: colors.border.primary,
    },
    item: { alignItems: 'center' },
    label: { color: colors.text.muted, fontSize: typography.sizes.xs, textTransform: 'uppercase' },
    value: { color: colors.text.primary, fontSize: typography.sizes.md },
  })
