import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { Control, radii, spacing, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  /** Null until there is a tempo. */
  bpm?: number | null
  onTap?: (press: GestureResponderEvent) => void
  onStep?: (by: number) => void
  onLongPress?: () => void
  /** With both of these the box has buttons at its left in place of the hint. */
  onManual?: () => void
  onClear?: () => void
  longPressDelayMs?: number
  hintText?: string
}

/** A large box to tap the tempo on, with steps beside it. */
export function BpmTapperRectangle({
  bpm = null,
  onTap,
  onStep,
  onLongPress,
  onManual,
  onClear,
  longPressDelayMs = 1500,
  hintText = 'Tap to set BPM, hold for manual input',
}: Props) {
  const { grid, status, surface, text } = useDesignTokens()
  const hasBpm = bpm !== null
  const hasSideButtons = Boolean(onManual && onClear)
  return (
    <View style={styles.row}>
      {hasSideButtons && (
        <View style={styles.column}>
          <SideButton text="Manual" onPress={onManual} />
          <SideButton text="Clear" onPress={onClear} disabled={!hasBpm} />
        </View>
      )}
      <Control
        gap={{ x: 0, y: 0 }}
        onPress={onTap}
        onLongPress={onLongPress}
        delayLongPress={longPressDelayMs}
        style={({ pressed }) => [
          styles.box,
          {
            backgroundColor: hasBpm ? status.success : grid.cellEmptyBackground,
            borderColor: surface.cardBorder,
          },
          pressed && styles.pressed,
        ]}
      >
        <View style={styles.reading}>
          <ThemedTextV2 font="display" weight="bold" size="xl">
            {hasBpm ? String(bpm) : 'Tap'}
          </ThemedTextV2>
          {hasBpm && (
            <ThemedTextV2 font="display" weight="semibold">
              BPM
            </ThemedTextV2>
          )}
        </View>
        {!hasSideButtons && (
          <ThemedTextV2
            size="caption"
            style={[styles.hint, { color: hasBpm ? text.primary : text.tertiary }]}
          >
            {hintText}
          </ThemedTextV2>
        )}
      </Control>
      <View style={styles.column}>
        <SideButton text="+" label="Faster" onPress={() => onStep?.(1)} disabled={!hasBpm} isSign />
        <SideButton text="−" label="Slower" onPress={() => onStep?.(-1)} disabled={!hasBpm} isSign />
      </View>
    </View>
  )
}

interface SideButtonProps {
  text: string
  label?: string
  onPress?: () => void
  disabled?: boolean
  isSign?: boolean
}

function SideButton({ text, label, onPress, disabled, isSign }: SideButtonProps) {
  const { grid, surface } = useDesignTokens()
  return (
    <Control
      label={label}
      gap={{ x: spacing.md, y: spacing.sm }}
      onPress={onPress}
      disabled={disabled}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: grid.cellEmptyBackground, borderColor: surface.cardBorder },
        { opacity: disabled ? 0.5 : pressed ? 0.7 : 1 },
      ]}
    >
      <ThemedTextV2
        font="display"
        weight="semibold"
        size={isSign ? 'lg' : 'caption'}
        variant={disabled ? 'tertiary' : 'primary'}
        numberOfLines={1}
        adjustsFontSizeToFit
      >
        {text}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md },
  column: { width: 52, minHeight: 76, gap: spacing.sm },
  button: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radii.cell,
  },
  box: {
    flex: 1,
    minHeight: 76,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    padding: spacing.md,
    borderWidth: 1,
    borderRadius: radii.button,
  },
  pressed: { opacity: 0.7, transform: [{ scale: 0.95 }] },
  reading: { alignItems: 'center' },
  hint: { textAlign: 'center' },
})
