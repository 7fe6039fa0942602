/*
 * Offers the rhyme filters in a popover, along with the button that opens it. The popover holds no
 * copy of the filters: it shows those it is given and writes each choice straight back through
 * setFilters, so there is nothing to confirm or to discard on closing. The groups come from
 * FILTER_GROUPS, whose field names are also the keys of the filters object. Opening and closing
 * are left to the parent, which also measures the button and hands over the anchor.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  type Box,
  Control,
  OptionListV2,
  Popover,
  radii,
  ScrollView,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  V2Gradient,
} from '@/design'
import { DEFAULT_FILTERS, FILTER_GROUPS, isUnfiltered } from './lookup/searchFilters'
import type { RhymeSearch } from './lookup/useRhymeSearch'

interface Props extends Pick<RhymeSearch, 'filters' | 'setFilters'> {
  /**
   * These three pass through to the Popover untouched, as the rest of the props.
   */
  visible: boolean
  onClose: () => void
  anchor: Box
}

const WIDTH = 280

/** Hangs from the button that opens it. Every choice takes effect at once. */
export function RhymeFilterModalV2({ filters, setFilters, ...popover }: Props) {
  // The Popover tells its content how much height there is, and the list scrolls within that. A
  // choice replaces a single field of the latest filters, through the function form of setFilters,
  // so two quick choices cannot undo each other. The cast on the options is there because each
  // group has its own type of value, which one list cannot express.
  const { screen, surface } = useDesignTokens()
  // Decides both whether 'Clear all' can be pressed and how it looks, so a dimmed control is also
  // a disabled one.
  const isUnchanged = isUnfiltered(filters)
  return (
    <Popover
      {...popover}
      width={WIDTH}
      align="right"
      label="Filter Rhymes"
      style={[styles.card, { borderColor: surface.cardBorder }]}
    >
      {maxHeight => (
        <>
          <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
          <ScrollView
            style={{ maxHeight }}
            contentContainerStyle={styles.content}
            showsVerticalScrollIndicator={false}
          >
            <View style={styles.header}>
              <ThemedTextV2 role="heading" aria-level={2} font="display" weight="semibold" size="md">
                Filter Rhymes
              </ThemedTextV2>
              <Control
                disabled={isUnchanged}
                onPress={() => setFilters(DEFAULT_FILTERS)}
                style={isUnchanged && styles.resting}
              >
                <ThemedTextV2 variant={isUnchanged ? 'secondary' : 'accent'} font="display" weight="semibold">
                  Clear all
                </ThemedTextV2>
              </Control>
            </View>
            {FILTER_GROUPS.map(({ title, field, options }) => (
              <View key={field} style={styles.group}>
                <ThemedTextV2 variant="secondary" weight="bold" size="caption" style={styles.title}>
                  {title}
                </ThemedTextV2>
                <OptionListV2
                  label={title}
                  options={options as readonly { label: string; value: unknown }[]}
                  value={filters[field]}
                  onChange={value => setFilters(current => ({ ...current, [field]: value }))}
                  style={[styles.options, { backgroundColor: surface.chipInactive }]}
                />
              </View>
            ))}
          </ScrollView>
        </>
      )}
    </Popover>
  )
}

/**
 * The ref has to reach the Control itself, since the parent measures this view to place the
 * popover. Pressing dims it with the same style that 'Clear all' has at rest.
 */
export function FilterButtonV2({ ref, onPress }: { ref: Ref<View>; onPress: () => void }) {
  const { cta, surface } = useDesignTokens()
  return (
    <Control
      ref={ref}
      aria-haspopup="dialog"
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { borderColor: surface.chipInactiveBorder, backgroundColor: surface.chipInactive },
        pressed && styles.resting,
      ]}
    >
      <AppIcon name="filter" size={14} color={cta.accentBright} />
      <ThemedTextV2 font="display" weight="semibold">
        Filter
      </ThemedTextV2>
      <AppIcon name="chevronRight" size={12} color={cta.accentBright} style={styles.down} />
    </Control>
  )
}

/**
 * The button's chevron points right by nature and is turned by 90 degrees to point down. Clipping
 * on the card keeps the gradient within its round corners.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.surface, borderWidth: 1, overflow: 'hidden' },
  content: { padding: spacing.xl, gap: spacing.xl },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  resting: { opacity: 0.6 },
  group: { gap: spacing.sm },
  title: { letterSpacing: 0.8, textTransform: 'uppercase' },
  options: { borderRadius: radii.button, overflow: 'hidden' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  down: { transform: [{ rotate: '90deg' }] },
})
