import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { EventBus, FirestoreService, Logger, normalizeReleaseDate } from '@/core'
import { useDevMode, useStore } from '@/design'
import type { StatsSnapshot } from '@/game'
import { appState } from '@/platform/appState'
import { announcementToFeedItem, compareFeedItems } from './announcementToFeedItem'
import { getAnnouncementViewer, isAnnouncementVisible } from './audience'
import { FeedState } from './FeedState'
import { streakReminderProvider } from './streakReminder'
import type { Announcement, FeedItem, FeedProvider, SystemMessage } from './types'

export const FEED_PROVIDERS: readonly FeedProvider[] = [streakReminderProvider]

interface FeedContent {
  announcements: readonly Announcement[]
  systemMessages: readonly SystemMessage[]
}

const NO_CONTENT: FeedContent = { announcements: [], systemMessages: [] }

/** What the last visit showed: the next one begins with it. */
let known = NO_CONTENT

async function loadContent(isForced: boolean): Promise<FeedContent> {
  await FeedState.load() // dismissed cards never show, not even for a moment
  try {
    const [announcements, systemMessages] = await Promise.all([
      FirestoreService.fetchAnnouncementsWithCache(isForced),
      FirestoreService.fetchSystemMessagesWithCache(isForced),
    ])
    return { announcements, systemMessages }
  } catch (error) {
    Logger.warn('[HomeFeed]', 'No announcements', error) // they come when they have arrived
    return known
  }
}

const createdAtOf = ({ raw }: FeedItem) => normalizeReleaseDate(raw?.createdAt)?.getTime() ?? 0

/** A new announcement may have the id of one that was deleted: what was read before it was made does not count. */
const isDismissed = (item: FeedItem, entries: ReturnType<typeof FeedState.getState>) => {
  const { dismissedAt } = entries[item.id] ?? {}
  return Boolean(dismissedAt) && (dismissedAt ?? 0) >= createdAtOf(item)
}

/** Ahead of the first visit, so that nothing on the page moves when the news come. */
export async function readNews(): Promise<void> {
  known = await loadContent(false)
}

function useContent() {
  const [content, setContent] = useState(known)
  const [loading, setLoading] = useState(true)
  const newest = useRef(0)
  const load = useCallback(async (isForced: boolean) => {
    const turn = ++newest.current
    setLoading(true)
    const loaded = await loadContent(isForced)
    if (turn !== newest.current) return
    known = loaded
    setContent(loaded)
    setLoading(false)
  }, [])
  useEffect(() => {
    void load(false)
    const stops = [
      EventBus.on('CONTENT_ARRIVED', ({ collection }) => {
        if (collection === 'announcements' || collection === 'systemMessages') void load(false)
      }),
      // The page lives as long as the app, which phones keep for days: news come out and end meanwhile.
      appState.subscribe(state => {
        if (state === 'active') void load(false)
      }),
    ]
    return () => {
      for (const stop of stops) stop()
      newest.current++
    }
  }, [load])
  return { content, loading, refresh: useCallback(() => load(true), [load]) }
}

/** The player has read it, or gone where it leads. */
export async function onItemOpened(item: FeedItem): Promise<void> {
  const at = Math.max(Date.now(), createdAtOf(item)) // the device's clock may be late
  await (item.persistence === 'dismissible'
    ? FeedState.markDismissed(item.id, at)
    : FeedState.markSeen(item.id, at))
}

/** The cards of the home screen, in their order. */
export function useHomeFeed({ streakState = null }: { streakState?: StatsSnapshot | null } = {}) {
  const { content, loading, refresh } = useContent()
  const isDev = useDevMode()
  const entries = useStore(FeedState)
  // Of the statistics only these matter here; the rest changes with every bar.
  const { currentStreak = 0, longestStreak = 0, todayBarsPlayed = 0 } = streakState ?? {}

  const items = useMemo(() => {
    const viewer = { ...getAnnouncementViewer(), isDev }
    const { announcements, systemMessages } = content
    const manual = announcements
      .filter(item => isAnnouncementVisible(item, viewer))
      .map(announcementToFeedItem)
    const context = { isDev, systemMessages, streakState: { currentStreak, longestStreak, todayBarsPlayed } }
    const automatic = FEED_PROVIDERS.flatMap(provider => provider(context))
    return [...manual, ...automatic]
      .filter((item): item is FeedItem => item !== null && !isDismissed(item, entries))
      .sort(compareFeedItems)
  }, [content, isDev, entries, currentStreak, longestStreak, todayBarsPlayed])

  return { items, loading, refresh }
}
