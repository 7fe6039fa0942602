/*
 * Draws one right as a labelled row of chips, one for each level it can take, and the container
 * that wraps such rows. It keeps no state: the active chip follows value, and a press is only
 * reported.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PermissionLevel } from '@/admin/access'
import { Chip, FilterRow } from '@/admin/kit'

interface PermissionRowProps {
  label: string
  value?: PermissionLevel
  levels: readonly PermissionLevel[]
  onChange: (level: PermissionLevel) => void
  disabled?: boolean
}

/**
 * Without a value no chip is active. A press on the active level reports nothing, which spares a
 * write where changes are stored at once.
 */
export function PermissionRow({ label, value, levels, onChange, disabled }: PermissionRowProps) {
  return (
    <FilterRow label={label} storesAtOnce style={styles.row}>
      {levels.map(level => (
        <Chip
          key={level}
          label={level.toUpperCase()}
          active={level === value}
          disabled={disabled}
          onPress={() => level !== value && onChange(level)}
        />
      ))}
    </FilterRow>
  )
}

/** As many beside each other as the window takes. */
export const PermissionRows = ({ children }: { children: ReactNode }) => (
  <View style={styles.rows}>{children}</View>
)

/**
 * Two rows stand side by side from a width of 300 + 24 + 300 = 624; below that they wrap and grow
 * to fill the line.
 */
const styles = StyleSheet.create({
  rows: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  row: { flexGrow: 1, flexBasis: 300 },
})
