import { isValidElement } from 'react'
import { consoleColors } from '@/admin/kit'
import { fontFace, LightText, LightView } from '@/design'
import type { Cell, CellLook } from './tableKind'

/** Shows one value. `id` lets the row's controls take their name from it. */
export function CellContent({ cell, id }: { cell: Cell; id?: string }) {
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
        <LightView style={MARK}>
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
