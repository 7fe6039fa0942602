/*
 * Converts announcements between their stored form and the form in which they are edited, and
 * checks them before saving. `makeInitial` fills every gap with a default, so the editor never
 * meets a missing field. `toRecord` goes the other way: blank optional texts become null again and
 * dates become `CloudTime`. The two must stay in step, because a record that is read and written
 * unchanged should come out equal.
 */
import { idFault } from '@/admin/data'
import {
  type Announcement,
  CURRENT_SCHEMA_VERSION,
  type DataRow,
  DEFAULT_PERSISTENCE,
  type FeedCta,
  type HeroGradient,
  normalizePriority,
} from '@/components/feed'
import { CloudTime, type Fields, normalizeReleaseDate as parseAnyDate } from '@/core'
import { DAY_MS } from '@/platform/clock'
import { slugifyName } from '@/words'

export type StoredAnnouncement = Announcement & { id: string }

/** An announcement while it is written: every field is there. */
export interface AnnouncementDraft {
  /**
   * For a new announcement this is generated from the title. A title that yields an empty slug,
   * such as "!!!", leaves the previous id in place.
   */
  id: string
  /** Typed by hand, so the title no longer changes it. */
  hasOwnId: boolean
  schemaVersion: number
  ownerId: string
  category: string
  heroStyle: string
  heroImageUrl: string | null
  heroImageAspectRatio: unknown
  heroGradient: HeroGradient | null
  heroEmoji: string | null
  title: string
  subtitle: string
  cardTitle: string
  cardCta: string
  body: string
  dataRows: readonly DataRow[] | null
  cta: FeedCta | null
  /**
   * Left unknown because a string, a Date or a `CloudTime` can stand here; `toRecord` parses
   * whichever it is. The same goes for `expiresAt`.
   */
  publishedAt: unknown
  expiresAt: unknown
  publicList: boolean
  audience: string
  minAppVersion: string
  maxAppVersion: string
  priority: number
  persistence: string
  createdAt: unknown
}

/**
 * An empty string counts as missing too: a stored category of '' becomes 'news', just as a number
 * or null would.
 */
const text = (value: unknown, otherwise = '') => (typeof value === 'string' && value ? value : otherwise)
const toDataRow = (row: Partial<DataRow> | null): DataRow => ({
  label: text(row?.label),
  value: text(row?.value),
})

/**
 * Null gives the defaults for a new announcement. `publicList` must be exactly true, so missing or
 * odd data is read as a draft and not as live. `hasOwnId` starts as false even for a stored
 * announcement, whose id is protected by `isCreate` in `withTitle` instead.
 */
export function makeInitial(stored: Announcement | null): AnnouncementDraft {
  const from = stored ?? {}
  return {
    id: text(from.id),
    hasOwnId: false,
    schemaVersion: typeof from.schemaVersion === 'number' ? from.schemaVersion : CURRENT_SCHEMA_VERSION,
    ownerId: text(from.ownerId, 'system'),
    category: text(from.category, 'news'),
    heroStyle: text(from.heroStyle, 'gradient'),
    heroImageUrl: text(from.heroImageUrl) || null,
    heroImageAspectRatio: from.heroImageAspectRatio ?? null,
    heroGradient: (from.heroGradient as HeroGradient | null | undefined) ?? null,
    heroEmoji: text(from.heroEmoji) || null,
    title: text(from.title),
    subtitle: text(from.subtitle),
    cardTitle: text(from.cardTitle),
    cardCta: text(from.cardCta),
    body: text(from.body),
    dataRows: Array.isArray(from.dataRows) ? from.dataRows.map(toDataRow) : null,
    cta: (from.cta as FeedCta | null | undefined) ?? null,
    publishedAt: from.publishedAt ?? null,
    expiresAt: from.expiresAt ?? null,
    publicList: from.publicList === true,
    audience: text(from.audience, 'all'),
    minAppVersion: text(from.minAppVersion),
    maxAppVersion: text(from.maxAppVersion),
    priority: normalizePriority(from.priority),
    persistence: text(from.persistence, DEFAULT_PERSISTENCE),
    createdAt: from.createdAt ?? null,
  }
}

/**
 * Counted in characters after slugifying. The cut can fall right behind a hyphen: 59 letters, a
 * space and "b" give the 59 letters and a trailing "-".
 */
const LONGEST_ID = 60

/** "Beat Drop & Contest!" becomes "beat-drop-n-contest". */
export const slugify = (title: string): string => slugifyName(title).slice(0, LONGEST_ID)

/** Until an announcement is stored its id follows the title, unless somebody has typed one. */
export const withTitle =
  (title: string, isCreate: boolean) =>
  ({ id, hasOwnId }: AnnouncementDraft) => ({
    title,
    id: (isCreate && !hasOwnId && slugify(title)) || id,
  })

/**
 * A missing or unreadable date gives null, so text such as 'soon' is stored as no date.
 */
const dateOf = (value: unknown) => {
  const date = parseAnyDate(value)
  return date && CloudTime.fromMs(date.getTime())
}
/** The chosen day still counts. */
const endOf = (day: unknown) => {
  const date = parseAnyDate(day)
  // Rounds down to the start of the UTC day, adds a day and takes off one millisecond: 2026-05-10
  // becomes 2026-05-10T23:59:59.999Z. That result still lies in the same day, so saving again does
  // not move the expiry.
  return date && CloudTime.fromMs((Math.floor(date.getTime() / DAY_MS) + 1) * DAY_MS - 1)
}
const orNull = (typed: string | null) => typed?.trim() || null

/** The draft as it is stored, without the times that the server sets. */
export function toRecord(draft: AnnouncementDraft, id: string): Fields & { id: string } {
  // `hasOwnId` matters only while editing, and `createdAt` is decided by `saveAnnouncement`, so
  // neither may reach the record.
  const { hasOwnId: _, createdAt: __, ...fields } = draft
  return {
    ...fields,
    id,
    heroEmoji: orNull(draft.heroEmoji),
    title: draft.title.trim(),
    subtitle: orNull(draft.subtitle),
    cardTitle: orNull(draft.cardTitle),
    cardCta: orNull(draft.cardCta),
    dataRows: draft.dataRows?.length ? draft.dataRows : null,
    publishedAt: dateOf(draft.publishedAt),
    expiresAt: endOf(draft.expiresAt),
    minAppVersion: orNull(draft.minAppVersion),
    maxAppVersion: orNull(draft.maxAppVersion),
  }
}

/** The first thing that keeps the announcement from being stored. */
export function validate(draft: AnnouncementDraft, isCreate: boolean): string | null {
  // Checks run in the order of these lines and the first fault wins, so an empty draft reports its
  // title and not its id.
  const { id, title, cta } = draft
  if (!title.trim()) return 'Title is required'
  if (isCreate && !id.trim()) return 'ID is required (or fill in a title and one will be generated)'
  // Only a new id is checked, since a stored one can no longer be changed. When editing, `fault`
  // is false and the checks go on.
  const fault = isCreate && idFault(id)
  if (fault) return fault
  // A 'dismiss' button leads nowhere and needs no target, but the next check still asks for its
  // label.
  if (cta && cta.kind !== 'dismiss' && !cta.target)
    return 'CTA target is required when kind is URL or Navigate'
  return cta && !cta.label ? 'CTA label is required when CTA is set' : null
}
