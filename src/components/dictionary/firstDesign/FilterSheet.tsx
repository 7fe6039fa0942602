/*
 * Offers the rhyme filters in a sheet, one radio group for each entry of FILTER_GROUPS. The sheet
 * holds no draft: a choice goes straight through setFilters, and the check mark moves when the new
 * filters come back in as props.
 */
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, RadioGroup, ScrollView, ThemedText, TitledSheet, useTheme } from '@/design'
import { FILTER_GROUPS } from '../lookup/searchFilters'
import type { RhymeSearch } from '../lookup/useRhymeSearch'

/**
 * Both filter members are taken from RhymeSearch, so their types follow the search.
 */
interface Props extends Pick<RhymeSearch, 'filters' | 'setFilters'> {
  visible: boolean
  onClose: () => void
}

/** Every choice takes effect at once, so both of its buttons only close it. */
export function FilterSheet({ visible, onClose, filters, setFilters }: Props) {
  // Each change is written as an update of the current filters, not of those seen at render. Two
  // choices made before the next render therefore both survive, and the other fields are carried
  // over untouched.
  const { spacing } = useTheme()
  return (
    <TitledSheet visible={visible} title="Filter Rhymes" onClose={onClose}>
      <ScrollView
        contentContainerStyle={{ padding: spacing.lg, gap: spacing.xl }}
        showsVerticalScrollIndicator={false}
      >
        {FILTER_GROUPS.map(({ title, field, options }) => (
          <FilterOptionGroup
            key={field}
            title={title}
            options={options}
            value={filters[field]}
            onChange={value => setFilters(current => ({ ...current, [field]: value }))}
          />
        ))}
      </ScrollView>
    </TitledSheet>
  )
}

/**
 * The groups hold values of different types, so this one component treats them as unknown and does
 * no more than compare them and hand them back.
 */
interface GroupProps {
  title: string
  options: readonly { label: string; value: unknown }[]
  value: unknown
  onChange: (value: unknown) => void
}

/**
 * An option is checked when it is strictly equal to the value, so object values would have to be
 * the very same object. If none is equal, none is checked. Pressing the checked option calls
 * onChange again with the same value. Labels are the keys and must differ within a group.
 */
function FilterOptionGroup({ title, options, value, onChange }: GroupProps) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <View style={{ gap: spacing.md }}>
      <ThemedText variant="muted" font="body" weight="semibold" size="sm" style={styles.title}>
        {title}
      </ThemedText>
      <RadioGroup
        label={title}
        style={{ borderRadius: borderRadius.lg, backgroundColor: colors.background.surfaceElevated }}
      >
        {options.map((option, index) => (
          <Control
            key={option.label}
            role="radio"
            aria-checked={option.value === value}
            gap={{ x: 0, y: 0 }}
            onPress={() => onChange(option.value)}
            style={({ pressed }) => [
              styles.option,
              { paddingHorizontal: spacing.lg, borderTopColor: colors.border.primary },
              index > 0 && styles.divided,
              pressed && { backgroundColor: colors.background.surface },
            ]}
          >
            <ThemedText font="body" size="lg" style={option.value === value && { color: colors.brand.cta }}>
              {option.label}
            </ThemedText>
            {option.value === value && <AppIcon name="check" size={20} color={colors.brand.cta} />}
          </Control>
        ))}
      </RadioGroup>
    </View>
  )
}

/**
 * The divider's colour is set on every option, but its width only from the second on, so no line
 * runs along the top of the group.
 */
const styles = StyleSheet.create({
  title: { textTransform: 'uppercase', letterSpacing: 1 },
  option: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
})
