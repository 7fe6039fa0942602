import { normalizeReleaseDate, TRASH_RETENTION_DAYS } from '@/core'
import { DAY_MS } from '@/platform/clock'
import type { Trashable } from './tableKind'

/** From here on the days that are left are a warning. */
export const FEW_DAYS = 7

/** When it was moved to the trash; null for everything that is in use. */
export const trashedAt = ({ deletedAt }: Trashable): number | null =>
  normalizeReleaseDate(deletedAt)?.getTime() ?? null

/** How long it can still be restored for certain; from 0 on it may be purged. */
export function daysLeft(row: Trashable, now = Date.now()): number | null {
  const since = trashedAt(row)
  return since === null ? null : TRASH_RETENTION_DAYS - Math.floor((now - since) / DAY_MS)
}

export const isExpired = (row: Trashable, now?: number) => (daysLeft(row, now) ?? 1) <= 0
