import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control } from '@/design'
import { Caption, ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'

interface ChipProps {
  label: string
  active: boolean
  disabled?: boolean
  onPress: () => void
}

export function Chip({ label, active, disabled, onPress }: ChipProps) {
  const { line, raised, onActive, active: green, text } = consoleColors
  return (
    <Control
      role="radio"
      aria-checked={active}
      disabled={disabled}
      onPress={onPress}
      gap={{ x: 6, y: 10 }}
      style={({ pressed }) => [
        styles.chip,
        { backgroundColor: active ? green : raised, borderColor: active ? green : line },
        disabled ? styles.dimmed : pressed && styles.pressed,
      ]}
    >
      <ConsoleText size="body" weight="semibold" style={{ color: active ? onActive : text }}>
        {label}
      </ConsoleText>
    </Control>
  )
}

/** Chips of which one is chosen, after their label. */
export function FilterRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        <Caption>{label}</Caption>
      </View>
      <View role="radiogroup" aria-label={label} style={styles.chips}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { paddingHorizontal: 12, paddingVertical: 7, borderRadius: 16, borderWidth: 1 },
  dimmed: { opacity: 0.5 },
  pressed: { opacity: 0.8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 6 },
  label: { width: 104 },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 1,
    columnGap: 6,
    rowGap: 10,
    paddingVertical: 5,
  },
})
