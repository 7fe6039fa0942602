import { isValidElement } from 'react'
import { consoleColors } from '@/admin/kit'
import { counted } from '@/core'
import { LightView } from '@/design'
import type { Cell, CellLook, Trashable } from './tableKind'
import { daysLeft, FEW_DAYS } from './trash'

/** What stands in the trash steps back, and leaves the attention to the days that are left. */
export function mutedCell(cell: Cell): Cell {
  if (isValidElement(cell)) return <LightView style={{ opacity: 0.5 }}>{cell}</LightView>
  const look = typeof cell === 'string' ? { text: cell } : (cell as CellLook)
  return { color: consoleColors.soft, ...look }
}

export function daysLeftCell(row: Trashable): Cell {
  const days = daysLeft(row)
  if (days === null) return '—'
  const text = days <= 0 ? 'EXPIRED' : counted(days, 'day')
  return days > FEW_DAYS ? text : { text, color: consoleColors.danger, isBold: true }
}
