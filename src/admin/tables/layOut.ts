import { within } from '@/core'
import { type ColumnDef, colStyle } from './columns'

export interface LaidOutColumn {
  key: string
  style: object
}

// Presses go through the cells to the control that fills the row.
const CELL = {
  pointerEvents: 'none',
  flexDirection: 'row',
  alignItems: 'center',
  gap: 6,
  paddingLeft: 6,
  paddingRight: 6,
} as const
/** Its control reaches beyond it, over the whole row. */
const FIRST = { ...CELL, pointerEvents: undefined, position: 'static' } as const
const ACTIONS = { flexDirection: 'row', height: '100%' } as const

/** Keeps the first and the last column off the window's edge. */
export const TABLE_EDGE = 8

/** How wide each column stands, in the header and in the rows. */
export const widthOf = (hasFixedWidths = false) => (hasFixedWidths ? fixedStyle : colStyle)

const fixedStyle = ({ width }: ColumnDef) => ({ width, flexGrow: 0, flexShrink: 0 })

export const layOut = (columns: readonly ColumnDef[], hasFixedWidths?: boolean): LaidOutColumn[] =>
  columns.map((column, index) => ({
    key: column.key,
    style: {
      ...(column.key === 'actions' ? ACTIONS : index === 0 ? FIRST : CELL),
      ...(column.align === 'right' && { justifyContent: 'flex-end' }),
      ...widthOf(hasFixedWidths)(column),
    },
  }))

/** In a row that goes beyond the window its buttons stand beside the name, to be seen together. */
export function buttonsByName(columns: readonly ColumnDef[], nameKey: string): readonly ColumnDef[] {
  const isFirst = ({ key }: ColumnDef) => key === nameKey || key === 'actions'
  const first = columns.filter(isFirst).map(column => ({ ...column, width: within(column.width, 144, 180) })) // three buttons for fingers
  return [...first, ...columns.filter(column => !isFirst(column))]
}

export const fullWidth = (columns: readonly ColumnDef[]) =>
  columns.reduce((sum, { width }) => sum + width, 2 * TABLE_EDGE)
