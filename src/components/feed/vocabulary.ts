/*
 * Holds the values that an announcement may use and the look of each category. The lists are `as
 * const`, so exact types can be taken from them. `lookOf` and `gradientOf` both go through `row`,
 * which answers with the news entry when a table lacks the category, so a card still gets its
 * label and colours.
 */
import type { HeroGradient } from './types'

/** The newest form of announcements that this build reads. */
export const CURRENT_SCHEMA_VERSION = 1

/** What makers can choose; the streak's cards come from the app itself. */
export const CATEGORIES = ['news', 'announcement', 'contest', 'update', 'event', 'tip', 'challenge'] as const
export const HERO_STYLES = ['image', 'gradient'] as const
export const AUDIENCES = ['all', 'free', 'pro', 'dev'] as const
export const PRIORITIES = [1, 2, 3, 4, 5] as const
export const DEFAULT_PRIORITY = 3
/** Stays in the feed; leaves it once it was opened; stays while its condition holds. */
export const PERSISTENCE = ['persistent', 'dismissible', 'ephemeral'] as const
export const DEFAULT_PERSISTENCE = 'persistent'
export const MANUAL_PERSISTENCE = ['persistent', 'dismissible'] as const
export const CTA_KINDS = ['url', 'navigate', 'dismiss'] as const

interface CategoryLook {
  label: string
  color: string
}

/**
 * Keyed by plain strings, so the compiler does not notice a missing category: it would show as
 * NEWS. A new one needs an entry here and in `DEFAULT_GRADIENTS`.
 */
export const CATEGORY_META: Readonly<Record<string, CategoryLook>> = {
  news: { label: 'NEWS', color: '#4CAF50' },
  announcement: { label: 'ANNOUNCEMENT', color: '#6a3a8a' },
  contest: { label: 'CONTEST', color: '#cc8800' },
  update: { label: 'UPDATE', color: '#3a7abf' },
  event: { label: 'EVENT', color: '#cc4488' },
  tip: { label: 'TIP', color: '#888888' },
  challenge: { label: 'CHALLENGE', color: '#ff6b35' },
  streak: { label: 'STREAK', color: '#ff6b35' },
}

export const DEFAULT_GRADIENTS: Readonly<Record<string, HeroGradient>> = {
  news: { from: '#1e3a8a', to: '#3b82f6', accent: '#ffffff' },
  announcement: { from: '#4c1d95', to: '#7c3aed', accent: '#fbbf24' },
  contest: { from: '#3b0764', to: '#7c3aed', accent: '#fbbf24' },
  update: { from: '#0c4a6e', to: '#0284c7', accent: '#ffffff' },
  event: { from: '#831843', to: '#db2777', accent: '#ffffff' },
  tip: { from: '#1f2937', to: '#4b5563', accent: '#ffffff' },
  challenge: { from: '#7c2d12', to: '#ea580c', accent: '#fef3c7' },
  streak: { from: '#7c2d12', to: '#ea580c', accent: '#fef3c7' },
}

/**
 * `Object.hasOwn` keeps out inherited names: `table['constructor']` would find a function instead
 * of a look. The cast holds only while each table has a `news` entry.
 */
const row = <T>(table: Readonly<Record<string, T>>, category: string) =>
  (Object.hasOwn(table, category) ? table[category] : table.news) as T

export const lookOf = (category: string) => row(CATEGORY_META, category)
export const gradientOf = (category: string) => row(DEFAULT_GRADIENTS, category)
