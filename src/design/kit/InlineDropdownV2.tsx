import { useState } from 'react'
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { AppIcon } from '../icons/AppIcon'
import { radii, spacing } from '../layout'
import { Popover, useAnchor } from '../overlays/Popover'
import { rgbaOf, useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { Control } from './Control'
import { RadioGroup } from './RadioGroup'

interface InlineDropdownV2Props<Value> {
  label: string
  options: readonly { label: string; value: Value }[]
  value: Value
  onChange: (value: Value) => void
  style?: StyleProp<ViewStyle>
  align?: 'left' | 'right'
}

const LIST_WIDTH = 200

/** A chip that shows the choice and opens the list of options. */
export function InlineDropdownV2<Value>({
  label,
  options,
  value,
  onChange,
  style,
  align,
}: InlineDropdownV2Props<Value>) {
  const { cta, screen, surface, text } = useDesignTokens()
  const { ref, anchor, measure } = useAnchor()
  const [isOpen, setOpen] = useState(false)
  const chosen = options.find(option => option.value === value)?.label ?? String(value ?? '')
  const close = () => setOpen(false)

  return (
    <>
      <Control
        ref={ref}
        aria-expanded={isOpen}
        onPress={() => measure(() => setOpen(true))}
        style={[
          styles.chip,
          { borderColor: surface.chipInactiveBorder, backgroundColor: surface.chipInactive },
          style,
        ]}
      >
        <ThemedTextV2
          variant="secondary"
          font="display"
          weight="bold"
          size="caption"
          numberOfLines={1}
          style={styles.caption}
        >
          {label}
        </ThemedTextV2>
        <View style={styles.value}>
          <ThemedTextV2 font="display" weight="semibold" numberOfLines={1}>
            {chosen}
          </ThemedTextV2>
          <AppIcon name="chevronRight" size={12} color={cta.accentBright} style={styles.down} />
        </View>
      </Control>

      <Popover
        visible={isOpen}
        onClose={close}
        anchor={anchor}
        width={LIST_WIDTH}
        align={align}
        label={label}
        style={[styles.list, { borderColor: surface.cardBorder }]}
      >
        {maxHeight => (
          <>
            <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
            <ScrollView style={{ maxHeight }} showsVerticalScrollIndicator={false}>
              <RadioGroup label={label} closes style={styles.options}>
                {options.map((option, index) => {
                  const isChosen = option.value === value
                  return (
                    <View key={option.label}>
                      {index > 0 && (
                        <View style={[styles.divider, { backgroundColor: surface.cardBorder }]} />
                      )}
                      <Control
                        role="radio"
                        aria-checked={isChosen}
                        gap={{ x: 0, y: 0 }}
                        onPress={() => {
                          onChange(option.value)
                          close()
                        }}
                        style={({ pressed }) => [
                          styles.option,
                          pressed && { backgroundColor: rgbaOf(text.primary, 0.06) },
                        ]}
                      >
                        <ThemedTextV2
                          weight="medium"
                          size="md"
                          variant={isChosen ? 'accent' : 'primary'}
                          style={styles.optionLabel}
                        >
                          {option.label}
                        </ThemedTextV2>
                        {isChosen && <AppIcon name="check" size={18} color={cta.accentBright} />}
                      </Control>
                    </View>
                  )
                })}
              </RadioGroup>
            </ScrollView>
          </>
        )}
      </Popover>
    </>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    flexShrink: 1,
    gap: spacing.sm,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    paddingHorizontal: 12,
    paddingVertical: 9,
  },
  caption: { flexShrink: 1, letterSpacing: 0.8, textTransform: 'uppercase' },
  value: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  down: { transform: [{ rotate: '90deg' }] },
  list: { borderRadius: radii.surface, borderWidth: 1, overflow: 'hidden' },
  options: { paddingVertical: 4 },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 10 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8, paddingHorizontal: 10 },
  optionLabel: { flex: 1 },
})
