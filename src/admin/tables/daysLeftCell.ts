/*
 * Shows how many days a trashed record has left, bold and in the danger colour from `FEW_DAYS`
 * down, or a dash where there is no count.
 */
import { consoleColors } from '@/admin/kit'
import type { Cell, Trashable } from './tableKind'
import { daysLeft, FEW_DAYS } from './trash'

export function daysLeftCell(row: Trashable): Cell {
  const days = daysLeft(row)
  if (days === null) return '—'
  const text = days <= 0 ? 'EXPIRED' : `${days} day${days === 1 ? '' : 's'}`
  return days > FEW_DAYS ? text : { text, color: consoleColors.danger, isBold: true }
}
