/*
 * Draws a labelled group of chips that acts as a set of radio buttons. `FilterRow` supplies the
 * group and its label, and each `Chip` reports itself as one radio in it. Which chip is active is
 * up to the owner, who must see to it that only one is.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Control, isLight, RadioGroup, SideScroll, useResponsiveLayout } from '@/design'
import { Caption, ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'

interface ChipProps {
  label: string
  active: boolean
  disabled?: boolean
  /** Fills it while it is chosen. */
  color?: string
  onPress: () => void
}

/**
 * An active chip takes `color` for its fill and border, and dark text if that colour is light;
 * otherwise the text is white. A disabled chip is dimmed and shows no pressed state.
 */
export function Chip({ label, active, disabled, color = consoleColors.active, onPress }: ChipProps) {
  const { line, raised, onActive, text } = consoleColors
  return (
    <Control
      role="radio"
      aria-checked={active}
      disabled={disabled}
      onPress={onPress}
      gap={{ x: GAP, y: 2 * ROOM }}
      style={({ pressed }) => [
        styles.chip,
        { backgroundColor: active ? color : raised, borderColor: active ? color : line },
        disabled ? styles.dimmed : pressed && styles.pressed,
      ]}
    >
      <ConsoleText
        size="body"
        weight="semibold"
        style={{ color: active && isLight(color) ? onActive : text }}
      >
        {label}
      </ConsoleText>
    </Control>
  )
}

interface FilterRowProps {
  label: string
  /** Then the arrow keys only move, and Enter or Space chooses. */
  storesAtOnce?: boolean
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Chips of which one is chosen, after their label. On a phone they stay in one line. */
export function FilterRow({ label, storesAtOnce, children, style }: FilterRowProps) {
  // On a phone the chips get no wrapping style and scroll sideways; elsewhere they shrink to the
  // width left beside the label and wrap.
  const isPhone = useResponsiveLayout().breakpoint === 'phone'
  const chips = (
    <RadioGroup label={label} closes={storesAtOnce} style={[styles.chips, !isPhone && styles.wrapping]}>
      {children}
    </RadioGroup>
  )
  return (
    <View style={[styles.row, style]}>
      <View style={styles.label}>
        <Caption>{label}</Caption>
      </View>
      {isPhone ? <SideScroll>{chips}</SideScroll> : chips}
    </View>
  )
}

/**
 * Both the space between chips in a line and the `gap` told to `Control`; the two have to agree.
 */
const GAP = 8
/** Above and below a chip, for fingers. */
const ROOM = 8

/**
 * A radius of 17 is half the least height of 34, which makes the ends round. Lines of chips stand
 * 16 apart, twice `ROOM`, so the room below one chip ends where that above the next begins.
 */
const styles = StyleSheet.create({
  chip: {
    minWidth: 44,
    alignItems: 'center',
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 17,
    borderWidth: 1,
  },
  dimmed: { opacity: 0.5 },
  pressed: { opacity: 0.8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { width: 92 },
  chips: { flexDirection: 'row', columnGap: GAP, rowGap: 2 * ROOM, paddingVertical: ROOM },
  wrapping: { flexShrink: 1, flexWrap: 'wrap' },
})
