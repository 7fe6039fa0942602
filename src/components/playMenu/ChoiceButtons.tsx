import { StyleSheet } from 'react-native'
import {
  Control,
  RadioGroup,
  radii,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useResponsiveLayout,
  useTheme,
} from '@/design'

interface Props<Value> {
  /** Says what is chosen here. */
  label: string
  options: readonly { value: Value; label: string }[]
  value: Value
  onChange: (value: Value) => void
}

/** A few choices side by side, all in view. */
export function ChoiceButtons<Value extends string | null>({
  label,
  options,
  value,
  onChange,
}: Props<Value>) {
  const { name, cta, grid, surface } = useDesignTokens()
  const { link } = useTheme().colors.text
  const { isNarrow } = useResponsiveLayout()
  const isV2 = name === 'v2'
  const chosen = isV2
    ? { borderColor: cta.accentLight, backgroundColor: cta.accentBright }
    : { borderWidth: 2, borderColor: link }
  return (
    <RadioGroup label={label} style={[styles.row, isNarrow && styles.wrapping]}>
      {options.map(option => {
        const isChosen = option.value === value
        return (
          <Control
            key={option.label}
            role="radio"
            aria-checked={isChosen}
            gap={{ x: spacing.sm }}
            onPress={() => onChange(option.value)}
            style={({ pressed }) => [
              styles.button,
              isNarrow && styles.half,
              { borderColor: surface.cardBorder, backgroundColor: grid.cellEmptyBackground },
              isChosen && chosen,
              pressed && styles.pressed,
            ]}
          >
            <ThemedTextV2
              font="display"
              weight="semibold"
              size="caption"
              numberOfLines={1}
              style={isChosen && isV2 && { color: cta.textOnAccent }}
            >
              {option.label}
            </ThemedTextV2>
          </Control>
        )
      })}
    </RadioGroup>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  wrapping: { flexWrap: 'wrap' },
  half: { minWidth: '40%' },
  button: {
    flex: 1,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radii.cell,
  },
  pressed: { opacity: 0.8 },
})
