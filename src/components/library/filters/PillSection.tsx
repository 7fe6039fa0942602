import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, spacing, ThemedTextV2, useDesignTokens, V2Gradient } from '@/design'
import { toggled } from '../libraryFilters'

interface Props {
  title: string
  names: readonly string[]
  selected: readonly string[]
  onChange: (names: string[]) => void
  isOpen: boolean
  onToggle: () => void
}

/** A row that opens to one pill for each name. */
export function PillSection({ title, names, selected, onChange, isOpen, onToggle }: Props) {
  return (
    <View>
      <SectionRow title={title} count={selected.length} isOpen={isOpen} onPress={onToggle} />
      {isOpen && (
        <View style={styles.pills}>
          {names.map(name => (
            <Pill
              key={name}
              name={name}
              isSelected={selected.includes(name)}
              onPress={() => onChange(toggled(selected, name))}
            />
          ))}
        </View>
      )}
    </View>
  )
}

interface SectionRowProps {
  title: string
  count: number
  /** Left out where the row leads to another page. */
  isOpen?: boolean
  onPress: () => void
  ref?: Ref<View>
}

export function SectionRow({ title, count, isOpen, onPress, ref }: SectionRowProps) {
  const { grid, text } = useDesignTokens()
  return (
    <Control
      ref={ref}
      aria-expanded={isOpen}
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: grid.cellEmptyBackground }]}
    >
      <ThemedTextV2 variant={count > 0 ? 'accent' : 'primary'} weight="semibold" size="md">
        {count > 0 ? `${title} (${count})` : title}
      </ThemedTextV2>
      <AppIcon name="chevronRight" size={16} color={text.tertiary} style={isOpen && styles.down} />
    </Control>
  )
}

function Pill({ name, isSelected, onPress }: { name: string; isSelected: boolean; onPress: () => void }) {
  const { cta, surface } = useDesignTokens()
  return (
    <Control
      aria-pressed={isSelected}
      gap={{ x: spacing.md, y: spacing.md }}
      onPress={onPress}
      style={[
        styles.pill,
        isSelected
          ? { borderColor: 'transparent' }
          : { backgroundColor: surface.chipInactive, borderColor: surface.cardBorder },
      ]}
    >
      {isSelected && <V2Gradient css={cta.gemGradient} style={styles.gem} />}
      <ThemedTextV2
        variant="secondary"
        weight={isSelected ? 'bold' : 'medium'}
        style={isSelected && { color: cta.textOnAccent }}
      >
        {name}
      </ThemedTextV2>
      {isSelected && <AppIcon name="close" size={13} color={cta.textOnAccent} />}
    </Control>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.xxl,
  },
  down: { transform: [{ rotate: '90deg' }] },
  pills: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.md,
    paddingHorizontal: spacing.xxl,
    paddingTop: spacing.sm,
    paddingBottom: spacing.xl,
  },
  pill: {
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 20,
  },
  gem: { ...StyleSheet.absoluteFill, margin: -1, borderRadius: 20 },
})
