import type { StatsSnapshot } from '@/game'

export interface HeroGradient {
  from: string
  to: string
  accent: string
}

/** The button of an announcement's sheet. */
export interface FeedCta {
  label?: string
  kind: 'url' | 'navigate' | 'dismiss'
  /** A route's name or an address. */
  target?: string | null
  params?: Record<string, unknown>
}

export interface DataRow {
  label: string
  value: string
}

/** What a tap on a card does. */
type FeedAction =
  | { kind: 'sheet'; sheetCta: FeedCta | null }
  | { kind: 'navigate'; target: string; params: Record<string, unknown> }
  | { kind: 'url'; url: string }

/** One card of the home feed. */
export interface FeedItem {
  /** Also the key under which the device remembers what became of it. */
  id: string
  source: 'manual' | 'auto'
  /** 1 comes first, 5 last. */
  priority: number
  persistence: string
  category: string
  categoryColor: string | null
  variant: 'news'
  /** Where the category has no colour of its own. */
  accent: string | null
  centered?: boolean
  accentButton?: boolean
  card: { label: string | null; eyebrow?: string; title: string; ctaLabel: string }
  hero: {
    style: 'image' | 'gradient'
    imageUrl: string | null
    gradient: HeroGradient | null
    emoji: string | null
  } | null
  detail: {
    title: string
    subtitle: string
    body: string
    dataRows: readonly DataRow[] | null
    metaLine: string
  } | null
  action: FeedAction
  /** The newer comes first where the priority is the same. */
  sortAt: number
  /** The announcement behind it. */
  raw: Announcement | null
}

/** A stored announcement. Nothing of it is certain. */
export interface Announcement {
  id?: string
  schemaVersion?: unknown
  ownerId?: unknown
  category?: unknown
  heroStyle?: unknown
  heroImageUrl?: unknown
  heroImageAspectRatio?: unknown
  heroGradient?: Partial<Record<keyof HeroGradient, unknown>> | null
  heroEmoji?: unknown
  title?: unknown
  subtitle?: unknown
  cardTitle?: unknown
  cardCta?: unknown
  body?: unknown
  dataRows?: unknown
  cta?: { label?: unknown; kind?: unknown; target?: unknown; params?: unknown } | null
  publishedAt?: unknown
  expiresAt?: unknown
  createdAt?: unknown
  updatedAt?: unknown
  deletedAt?: unknown
  publicList?: unknown
  audience?: unknown
  minAppVersion?: unknown
  maxAppVersion?: unknown
  priority?: unknown
  persistence?: unknown
}

/** What the cards read of the statistics. */
export type Streaks = Pick<StatsSnapshot, 'currentStreak' | 'longestStreak' | 'todayBarsPlayed'>

export interface FeedContext {
  isDev: boolean
  streakState: Streaks | null
  systemMessages: readonly SystemMessage[]
}

/** Makes cards from the player's own activity. */
export type FeedProvider = (context: FeedContext) => FeedItem | readonly (FeedItem | null)[] | null

/** Its id says what it is for. */
export interface SystemMessage {
  id: string
  enabled?: unknown
}
