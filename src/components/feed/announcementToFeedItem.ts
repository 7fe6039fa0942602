/*
 * Turns a stored announcement, whose fields may hold anything, into a card that the feed can draw
 * and sort. Each field is checked or replaced by itself, so one bad value costs its own default
 * and not the whole card. The look of the category supplies label and colour, and the dates give
 * both the line under the title and the place among cards of equal priority.
 */
import { normalizeReleaseDate as normalizeDate, within } from '@/core'
import { heroGradientOf, isColor } from './heroGradient'
import type { Announcement, DataRow, FeedCta, FeedItem } from './types'
import { CTA_KINDS, DEFAULT_PERSISTENCE, DEFAULT_PRIORITY, lookOf } from './vocabulary'

/**
 * Gives a whole number from 1 to 5: 'high' becomes 1, 2.5 becomes 3, 7 becomes 5 and 0 becomes 1.
 * Other strings, even '2', and NaN or Infinity get the default.
 */
export function normalizePriority(value: unknown): number {
  if (value === 'high') return 1
  if (typeof value !== 'number' || !Number.isFinite(value)) return DEFAULT_PRIORITY
  return within(Math.round(value), 1, 5)
}

/**
 * Whatever is not a string becomes empty, so that callers can put their fallback behind a plain
 * ||.
 */
const text = (value: unknown): string => (typeof value === 'string' ? value : '')
const toDataRows = (rows: unknown): DataRow[] | null =>
  Array.isArray(rows) ? rows.map(row => ({ label: text(row?.label), value: text(row?.value) })) : null

function toCta(cta: Announcement['cta']): FeedCta | null {
  // Looking the kind up in the known ones both checks the stored value and gives it its type; an
  // unknown kind leaves the sheet without a button.
  const kind = CTA_KINDS.find(known => known === cta?.kind)
  if (!cta || !kind) return null
  const params =
    typeof cta.params === 'object' && cta.params ? (cta.params as Record<string, unknown>) : undefined
  return { label: text(cta.label), kind, target: text(cta.target) || null, params }
}

/**
 * Without a time zone the day is that of the device.
 */
const shortDate = (date: Date, timeZone?: string) =>
  date.toLocaleDateString(undefined, { month: 'short', day: 'numeric', timeZone })

/** A day that somebody chose is one in UTC, so that it is the same everywhere. */
export const shortDay = (date: Date) => shortDate(date, 'UTC')

export function buildMetaLine(announcement: Announcement, { label }: { label: string }): string {
  const published = normalizeDate(announcement.publishedAt)
  const created = normalizeDate(announcement.createdAt)
  // The publishing date counts as a chosen day and is read in UTC; the creation date is a moment,
  // so its day is the local one.
  const day = published ? shortDay(published) : created && shortDate(created)
  // The label 'NEWS' becomes 'News', giving 'Mar 5 · News'; a missing day or label drops out
  // together with its dot.
  return [day, label && label[0] + label.slice(1).toLowerCase()].filter(Boolean).join(' · ')
}

/** The card of an announcement; none without an id. */
export function announcementToFeedItem(announcement: Announcement | null | undefined): FeedItem | null {
  if (!announcement?.id) return null
  const category = text(announcement.category) || 'news'
  const look = lookOf(category)
  const gradient = heroGradientOf(announcement.heroGradient, category)
  // An announcement without a publishing date sorts by its creation; with neither date sortAt is
  // 0, which puts it last within its priority.
  const published = normalizeDate(announcement.publishedAt) ?? normalizeDate(announcement.createdAt)
  return {
    id: announcement.id,
    source: 'manual',
    priority: normalizePriority(announcement.priority),
    persistence: text(announcement.persistence) || DEFAULT_PERSISTENCE,
    category,
    categoryColor: look.color,
    variant: 'news',
    accent: isColor(announcement.heroGradient?.accent) ? gradient.accent : look.color,
    card: {
      label: look.label,
      title: text(announcement.cardTitle).trim() || text(announcement.title),
      ctaLabel: text(announcement.cardCta).trim() || 'Learn more',
    },
    hero: {
      style: announcement.heroStyle === 'image' ? 'image' : 'gradient',
      imageUrl: text(announcement.heroImageUrl) || null,
      gradient,
      emoji: text(announcement.heroEmoji) || null,
    },
    detail: {
      title: text(announcement.title),
      subtitle: text(announcement.subtitle),
      body: text(announcement.body),
      dataRows: toDataRows(announcement.dataRows),
      metaLine: buildMetaLine(announcement, look),
    },
    action: { kind: 'sheet', sheetCta: toCta(announcement.cta) },
    sortAt: published?.getTime() ?? 0,
    raw: announcement,
  }
}

/** The feed's order: by priority, then the newest first. */
export const compareFeedItems = (a: FeedItem, b: FeedItem): number =>
  a.priority - b.priority || (b.sortAt || 0) - (a.sortAt || 0)
