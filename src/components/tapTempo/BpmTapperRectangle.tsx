/*
 * Shows the tempo in a large box to tap, with small buttons around it for stepping, typing and
 * clearing. It keeps no state: the owner passes bpm in and gets every press back through a
 * callback. Which buttons appear, and in what order, follows from the callbacks given and from
 * inLine.
 */
import type { ReactNode } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { Control, radii, SpokenNews, spacing, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  /** Null until there is a tempo. */
  bpm?: number | null
  onTap?: (press: GestureResponderEvent) => void
  /**
   * Gets 1 or -1, and only while there is a tempo, as the step buttons are disabled without one.
   */
  onStep?: (by: number) => void
  /**
   * Called when the box is held for longPressDelayMs.
   */
  onLongPress?: () => void
  /** With both of these the box has buttons at its left in place of the hint. */
  onManual?: () => void
  onClear?: () => void
  longPressDelayMs?: number
  /**
   * Seen only in the column layout and without the side buttons, which say the same more directly.
   */
  hintText?: string
  /** In place of columns: all on one line, these right behind the box. */
  inLine?: ReactNode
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
  inLine,
}: Props) {
  const { grid, status, surface, text } = useDesignTokens()
  // Compared with null, so a tempo of 0 would still count as one.
  const hasBpm = bpm !== null
  // One callback alone isn't enough: then neither button appears and the hint stays.
  const hasSideButtons = Boolean(onManual && onClear)
  // Any value other than undefined switches to the single line, even null.
  const isInLine = inLine !== undefined
  const column = isInLine ? styles.line : styles.column
  // Built once, as its place differs: left of the box in columns, but at the far end of the line.
  const more = hasSideButtons && (
    <View style={column}>
      <SideButton text="Manual" onPress={onManual} />
      <SideButton text="Clear" onPress={onClear} disabled={!hasBpm} />
    </View>
  )
  // In columns the order is Manual and Clear, box, steps. On one line it is box, the inLine
  // content, steps, then Manual and Clear, so the most used come first when the line has to
  // scroll.
  return (
    <View style={styles.row}>
      {!isInLine && more}
      <Control
        gap={{ x: 0, y: 0 }}
        onPress={onTap}
        onLongPress={onLongPress}
        delayLongPress={longPressDelayMs}
        style={({ pressed }) => [
          styles.box,
          isInLine && styles.boxInLine,
          {
            backgroundColor: hasBpm ? status.success : grid.cellEmptyBackground,
            borderColor: surface.cardBorder,
          },
          pressed && styles.pressed,
        ]}
      >
        <View style={styles.reading}>
          <ThemedTextV2
            font="display"
            weight="bold"
            size={isInLine ? 'lg' : 'xl'}
            style={isInLine && styles.number}
          >
            {hasBpm ? String(bpm) : 'Tap'}
          </ThemedTextV2>
          {hasBpm && (
            <ThemedTextV2 font="display" weight="semibold" style={isInLine && styles.unit}>
              BPM
            </ThemedTextV2>
          )}
        </View>
        {!hasSideButtons && !isInLine && (
          <ThemedTextV2
            size="caption"
            style={[styles.hint, { color: hasBpm ? text.primary : text.tertiary }]}
          >
            {hintText}
          </ThemedTextV2>
        )}
      </Control>
      {inLine}
      <View style={column}>
        <SideButton text="+" label="Faster" onPress={() => onStep?.(1)} disabled={!hasBpm} isSign />
        <SideButton text="−" label="Slower" onPress={() => onStep?.(-1)} disabled={!hasBpm} isSign />
      </View>
      {isInLine && more}
      <SpokenNews>{hasBpm ? `${bpm} BPM` : ''}</SpokenNews>
    </View>
  )
}

interface SideButtonProps {
  /**
   * What is drawn; it shrinks to fit on one line.
   */
  text: string
  /**
   * A spoken word for buttons whose text is a mere sign.
   */
  label?: string
  onPress?: () => void
  disabled?: boolean
  /**
   * Draws the text larger, as a lone + or − would be small at caption size.
   */
  isSign?: boolean
}

/**
 * One of the small buttons beside the box. When disabled it is dimmed and its text changes
 * variant, and that look wins over the pressed one.
 */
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

/**
 * Two buttons of at least 44 and their gap make a column higher than its own minimum of 76, and
 * the box in the same row stretches along with it. On one line the box gives up flex, so it takes
 * the width of its content but at least 76.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md },
  column: { width: 52, minHeight: 76, gap: spacing.sm },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  button: {
    flex: 1,
    minWidth: 48,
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
  boxInLine: { flex: 0, minWidth: 76, minHeight: 48, paddingVertical: 0 },
  pressed: { opacity: 0.7, transform: [{ scale: 0.95 }] },
  reading: { alignItems: 'center' },
  number: { lineHeight: 22 },
  unit: { lineHeight: 14 },
  hint: { textAlign: 'center' },
})
