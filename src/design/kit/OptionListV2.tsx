import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppIcon } from '../icons/AppIcon'
import { rgbaOf, useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { Control } from './Control'
import { RadioGroup } from './RadioGroup'

export interface OptionListV2Props<Value> {
  /** Says what is chosen here. */
  label: string
  options: readonly { label: string; value: Value }[]
  value: Value
  onChange: (value: Value) => void
  /** A choice closes the list. */
  closes?: boolean
  style?: StyleProp<ViewStyle>
}

/** Choices below each other, the chosen one with a check mark. */
export function OptionListV2<Value>({
  label,
  options,
  value,
  onChange,
  closes,
  style,
}: OptionListV2Props<Value>) {
  const { cta, surface, text } = useDesignTokens()
  return (
    <RadioGroup label={label} closes={closes} takesFocus={closes} style={style}>
      {options.map((option, index) => {
        const isChosen = option.value === value
        return (
          <View key={option.label}>
            {index > 0 && <View style={[styles.divider, { backgroundColor: surface.cardBorder }]} />}
            <Control
              role="radio"
              aria-checked={isChosen}
              gap={{ x: 0, y: 0 }}
              onPress={() => onChange(option.value)}
              style={({ pressed }) => [
                styles.option,
                pressed && { backgroundColor: rgbaOf(text.primary, 0.06) },
              ]}
            >
              <ThemedTextV2
                weight="medium"
                size="md"
                variant={isChosen ? 'accent' : 'primary'}
                style={styles.label}
              >
                {option.label}
              </ThemedTextV2>
              {isChosen && <AppIcon name="check" size={18} color={cta.accentBright} />}
            </Control>
          </View>
        )
      })}
    </RadioGroup>
  )
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 10 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8, paddingHorizontal: 10 },
  label: { flex: 1 },
})
