/*
 * Draws the heading row of a table from its column definitions and turns a press on a sortable
 * heading into `onSort` with that column's key. It keeps no sorting state: the arrow and the
 * direction told to screen readers both follow from `sorting`, so they change only when the parent
 * passes a new one.
 */
import { memo } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { Control } from '@/design'
import { type ColumnDef, colStyle } from './columns'
import { TABLE_EDGE } from './layOut'
import type { Sorting } from './tableKind'

interface TableHeaderProps {
  columns: readonly ColumnDef[]
  sorting?: Sorting
  /**
   * Without it no heading can be pressed, not even in columns marked sortable.
   */
  onSort?: (key: string) => void
  /** How wide each column stands; by its share of the row when left out. */
  cellStyle?: (column: ColumnDef) => ViewStyle
}

/**
 * `memo` compares props by identity, so a `columns` array or `onSort` built anew on each render of
 * the parent draws the header again.
 */
export const TableHeader = memo(function TableHeader({
  columns,
  sorting,
  onSort,
  cellStyle = colStyle,
}: TableHeaderProps) {
  return (
    <View role="row" style={styles.row}>
      {columns.map(column => {
        const { key, label, align, sortable } = column
        const isSorted = sorting?.key === key
        // The arrow belongs to the heading's own text, so an ascending "Name" reads "Name ▲".
        // Without `sorting` no column counts as sorted.
        const arrow = isSorted ? (sorting.ascending ? ' ▲' : ' ▼') : ''
        const text = (
          <ConsoleText
            size="body"
            weight="semibold"
            tone={isSorted ? 'text' : 'soft'}
            numberOfLines={1}
            style={[{ textAlign: align }, !label && styles.unseen]}
          >
            {(label || 'Actions') + arrow}
          </ConsoleText>
        )
        // Columns that do not sort are 'none' too; those without a label get no `aria-sort` at
        // all.
        const direction = isSorted ? (sorting.ascending ? 'ascending' : 'descending') : 'none'
        return (
          <View
            key={key}
            role={label ? 'columnheader' : 'presentation'}
            aria-sort={label ? direction : undefined}
            style={[styles.cell, cellStyle(column)]}
          >
            {sortable && onSort ? (
              <Control gap={{ x: 0, y: 0 }} onPress={() => onSort(key)} style={styles.button}>
                {text}
              </Control>
            ) : (
              text
            )}
          </View>
        )
      })}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: TABLE_EDGE,
    backgroundColor: consoleColors.bar,
    borderBottomWidth: 1,
    borderBottomColor: consoleColors.line,
  },
  cell: { paddingHorizontal: 6 },
  unseen: { color: 'transparent' }, // for screen readers
  button: { minHeight: 48, justifyContent: 'center' },
})
