/*
 * Turns raw log entries into the short texts of the audit log and picks the entries that fit a set
 * of filters. The verb cut from an action serves both as the key of the badge colours and as the
 * value the action filter compares, so the two go by the same word. Ages and ranges are measured
 * against the clock at the time of the call, and nothing is kept between calls.
 */
import type { AuditLogEntry, AuditResourceType } from '@/admin/content'
import type { CloudTime } from '@/core'
import { DAY_MS } from '@/platform/clock'

/**
 * Not every type needs a label; a reader has to fall back on the type itself where this gives
 * undefined.
 */
export const RESOURCE_LABELS: Partial<Record<AuditResourceType, string>> = {
  wordList: 'Word Lists',
  beat: 'Beats',
  artist: 'Artists',
  pattern: 'Patterns',
  genresMoodsMaster: 'Genres/Moods',
  adminUser: 'Members',
  announcement: 'Announcements',
}

export const VERB_COLORS: Record<string, string> = {
  create: '#4CAF50',
  update: '#E0A800',
  softDelete: '#E67E22',
  restore: '#4CAF50',
  hardDelete: '#c0392b',
  revert: '#2D7CDB',
}

/** The log keeps nothing longer than the last one. */
export const RANGES = [
  { id: 'today', label: 'Today', lengthMs: DAY_MS },
  { id: '7d', label: '7 days', lengthMs: 7 * DAY_MS },
  { id: '30d', label: '30 days', lengthMs: 30 * DAY_MS },
  { id: '90d', label: '90 days', lengthMs: 90 * DAY_MS },
] as const

const msOf = (time: CloudTime) => time.toDate().getTime()

/**
 * Keeps what follows the last dot: "beat.hardDelete" gives "hardDelete". Without a dot
 * `lastIndexOf` is -1, so the slice starts at 0 and keeps the whole word. An action that is empty
 * or no string counts as an update.
 */
export const actionVerb = (action: unknown): string =>
  typeof action === 'string' && action ? action.slice(action.lastIndexOf('.') + 1) : 'update'

/**
 * Must run from the smallest unit to the largest, since the first step that fits is taken.
 */
const STEPS = [
  { unit: 's', seconds: 1, most: 60 },
  { unit: 'm', seconds: 60, most: 60 },
  { unit: 'h', seconds: 3600, most: 24 },
  { unit: 'd', seconds: 86_400, most: 30 },
]

/**
 * An age of 90 seconds is too much for the first step, gives 1.5 in the second and so reads "1m
 * ago". From 30 days on no step fits and the local date is shown. A time ahead of this device's
 * clock reads "just now".
 */
export function relativeTime(time: CloudTime | undefined): string {
  if (!time) return ''
  const age = (Date.now() - msOf(time)) / 1000
  if (age < 0) return 'just now'
  const step = STEPS.find(({ seconds, most }) => age / seconds < most)
  return step ? `${Math.floor(age / step.seconds)}${step.unit} ago` : time.toDate().toLocaleDateString()
}

export const absoluteTime = (time: CloudTime | undefined) => time?.toDate().toLocaleString() ?? ''

const MOST_FIELDS = 3

/**
 * Falsy parts are dropped before joining, so no stray separators appear. Five changed fields show
 * the first three and an ellipsis.
 */
export function detailsOf({ actorEmail, actorUid, automatic, isRevert, diff }: AuditLogEntry): string {
  const changed = diff?.changed ?? []
  const fields = changed.slice(0, MOST_FIELDS).join(', ') + (changed.length > MOST_FIELDS ? '…' : '')
  return [
    actorEmail || actorUid,
    automatic && 'auto',
    isRevert && 'revert',
    changed.length > 0 && `changed: ${fields}`,
  ]
    .filter(Boolean)
    .join(' · ')
}

/**
 * "all" in `resource`, `action` or `actor` lets every value pass. `action` holds a verb such as
 * "restore", not the full dotted action, and `actor` holds a uid.
 */
export interface Filters {
  resource: string
  action: string
  actor: string
  range: (typeof RANGES)[number]['id']
  showsAutomatic: boolean
}

/** The entries that pass every filter, at this moment. */
export function filterEntries(entries: readonly AuditLogEntry[], filters: Filters): AuditLogEntry[] {
  const length = RANGES.find(({ id }) => id === filters.range)?.lengthMs ?? 0
  const since = Date.now() - length
  const fits = (wanted: string, value: string) => wanted === 'all' || wanted === value
  // An entry without a timestamp counts as written in 1970 and so falls out of every range.
  return entries.filter(
    entry =>
      (filters.showsAutomatic || !entry.automatic) &&
      fits(filters.resource, entry.resourceType) &&
      fits(filters.action, actionVerb(entry.action)) &&
      fits(filters.actor, entry.actorUid) &&
      (entry.timestamp ? msOf(entry.timestamp) : 0) >= since,
  )
}
