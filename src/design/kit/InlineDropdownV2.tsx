import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { AppIcon } from '../icons/AppIcon'
import { radii, spacing } from '../layout'
import { Popover, useAnchor } from '../overlays/Popover'
import { useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { Control } from './Control'
import { OptionListV2, type OptionListV2Props } from './OptionListV2'
import { ScrollView } from './ScrollView'

interface InlineDropdownV2Props<Value> extends Omit<OptionListV2Props<Value>, 'closes'> {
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
  const { cta, screen, surface } = useDesignTokens()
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
              <OptionListV2
                label={label}
                options={options}
                value={value}
                onChange={next => {
                  onChange(next)
                  close()
                }}
                closes
                style={styles.options}
              />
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
})
