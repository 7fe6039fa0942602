import { useId } from 'react'
import { StyleSheet } from 'react-native'
import { consoleColors } from '@/admin/kit'
import { LightView, RowControl } from '@/design'
import { type LaidOutColumn, TABLE_EDGE } from './layOut'
import { RowButton } from './RowButton'
import { TableCell } from './TableCell'
import type { Cell, RowAction } from './tableKind'
import { useSteady } from './useSteady'

/** All rows of a table are equally high, so that it places thousands of them without measuring. */
export const TABLE_ROW_HEIGHT = 49

interface TableRowProps<Row> {
  row: Row
  height: number
  name: string
  /** The column that shows the name. */
  nameKey: string
  columns: readonly LaidOutColumn[]
  cellOf: (row: Row, key: string) => Cell
  actions: readonly RowAction<Row>[]
  onOpen?: (row: Row) => void
  /** It has been in the trash for long enough. */
  isExpired: boolean
  /** Something is being written to it. */
  isBusy: boolean
}

/** One record. The same row shows one after another while people type, so it keeps nothing of its own. */
export function TableRow<Row>(props: TableRowProps<Row>) {
  const { row, height, name, nameKey, columns, cellOf, actions, onOpen, isExpired, isBusy } = props
  const nameId = useId()
  const open = useSteady(() => onOpen?.(row))
  return (
    <LightView role="row" style={{ ...(isBusy ? BUSY : isExpired ? EXPIRED : ROW), height }}>
      {columns.map(({ key, style }, index) =>
        key === 'actions' ? (
          <LightView key={key} role="cell" style={style}>
            {actions.map(action => (
              <RowButton
                key={action.label}
                {...{ action, row, name, nameId }}
                isOff={isBusy || (action.isOff?.(row) ?? false)}
              />
            ))}
          </LightView>
        ) : (
          <TableCell
            key={key}
            style={style}
            cell={cellOf(row, key)}
            id={key === nameKey ? nameId : undefined}
          >
            {index === 0 && onOpen && (
              <RowControl name={name} nameId={nameId} gap={EXACT} onPress={open} style={openStyle} />
            )}
          </TableCell>
        ),
      )}
    </LightView>
  )
}

const EXACT = { x: 0, y: 0 }
const openStyle = ({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
  StyleSheet.absoluteFill,
  (pressed || hovered) && { backgroundColor: 'rgba(255, 255, 255, 0.06)' },
]

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  paddingLeft: TABLE_EDGE,
  paddingRight: TABLE_EDGE,
  borderBottomWidth: 1,
  borderColor: consoleColors.line,
} as const
const EXPIRED = { ...ROW, backgroundColor: '#3A1F1F' } as const
const BUSY = { ...ROW, opacity: 0.5 } as const
