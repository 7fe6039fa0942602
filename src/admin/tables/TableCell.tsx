import { isValidElement, memo, type ReactNode } from 'react'
import { consoleColors } from '@/admin/kit'
import { fontFace, LightText, LightView } from '@/design'
import type { Cell, CellLook } from './tableKind'

interface TableCellProps {
  cell: Cell
  style: object
  /** Lets the row's controls take their name from the text. */
  id?: string
  children?: ReactNode
}

const LOOKS = ['text', 'color', 'isBold', 'pill', 'tag'] as const

function isSameCell(a: Cell, b: Cell): boolean {
  if (typeof a === 'string' || typeof b === 'string' || isValidElement(a) || isValidElement(b)) return a === b
  return LOOKS.every(look => (a as CellLook)[look] === (b as CellLook)[look])
}

/** Typing puts other records into the same rows: what they have in common is not drawn again. */
export const TableCell = memo(
  function TableCell({ cell, style, id, children }: TableCellProps) {
    return (
      <LightView role="cell" style={style}>
        {children}
        <Content cell={cell} id={id} />
      </LightView>
    )
  },
  (before, now) =>
    before.style === now.style &&
    before.id === now.id &&
    before.children === now.children &&
    isSameCell(before.cell, now.cell),
)

function Content({ cell, id }: { cell: Cell; id?: string }) {
  if (typeof cell === 'string') {
    return (
      <LightText id={id} style={PLAIN}>
        {cell}
      </LightText>
    )
  }
  if (isValidElement(cell)) return cell
  const { text, color, isBold, pill, tag } = cell as CellLook
  const line = (
    <LightText
      id={id}
      style={{ ...(isBold ? BOLD : PLAIN), color: pill ? consoleColors.text : (color ?? PLAIN.color) }}
    >
      {text}
    </LightText>
  )
  if (pill) return <LightView style={{ ...MARK, backgroundColor: pill }}>{line}</LightView>
  return (
    <>
      {line}
      {tag && (
        <LightView style={TAG}>
          <LightText style={SMALL}>{tag.toUpperCase()}</LightText>
        </LightView>
      )}
    </>
  )
}

const PLAIN = { fontFamily: fontFace('body'), fontSize: 14, color: consoleColors.text }
const BOLD = { ...PLAIN, fontFamily: fontFace('body', 'bold') }
const SMALL = { ...PLAIN, fontSize: 10, color: consoleColors.soft }
const MARK = {
  flexShrink: 1,
  paddingLeft: 8,
  paddingRight: 8,
  borderRadius: 10,
  backgroundColor: consoleColors.line,
}
// The name before it is cut last, and a press goes through to the row.
const TAG = { ...MARK, flexShrink: 99, pointerEvents: 'none' } as const
