import { normalizeReleaseDate as parseAnyDate } from '@/core'

/** Such as 2025-03-01 14:05:09 UTC; a dash for no date. Lists on a device have numbers, others have dates. */
export function formatTimestampReadOnly(value: unknown): string {
  const date = parseAnyDate(typeof value === 'number' ? new Date(value) : value)
  return date ? `${date.toISOString().slice(0, 19).replace('T', ' ')} UTC` : '—'
}
