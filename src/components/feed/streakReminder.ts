/*
 * Makes the feed's card about the player's streak. The provider finds the stored message by its
 * id, the statistics are judged to be at risk, lost or neither, and the template for that state is
 * filled with the number of days. Any step that has nothing to offer ends in null, which means no
 * card.
 */
import { dayKey, STREAK_BAR_THRESHOLD } from '@/game'
import { heroGradientOf } from './heroGradient'
import type { FeedContext, FeedItem, HeroGradient, Streaks, SystemMessage } from './types'

export const STREAK_REMINDER_TYPE = 'streakReminder'

export interface StreakCardTemplate {
  cardTitle: string
  cardCta: string
  heroEmoji: string | null
  heroGradient: HeroGradient | null
}

export interface StreakReminderConfig extends SystemMessage {
  type: string
  schemaVersion: number
  enabled: boolean
  /**
   * A state without a template gets no card, so either reminder can be left out by itself.
   */
  states: Partial<Record<'atRisk' | 'lost', Partial<StreakCardTemplate>>>
}

/** Where a new configuration starts. Without a stored one players see no such card. */
export const STREAK_REMINDER_DEFAULT_CONFIG: StreakReminderConfig = {
  id: STREAK_REMINDER_TYPE,
  type: STREAK_REMINDER_TYPE,
  schemaVersion: 1,
  enabled: false,
  states: {
    atRisk: {
      cardTitle: "Don't lose your {days}-day streak!",
      cardCta: 'Play now',
      heroEmoji: '🔥',
      heroGradient: { from: '#7c2d12', to: '#ea580c', accent: '#fef3c7' },
    },
    lost: {
      cardTitle: 'Start a new streak — play a game!',
      cardCta: 'Start playing',
      heroEmoji: '💪',
      heroGradient: { from: '#1f2937', to: '#4b5563', accent: '#ffffff' },
    },
  },
}

export interface StreakReminderState {
  state: 'atRisk' | 'lost' | null
  /**
   * Above 0 only for 'atRisk'; the other states carry 0, so a {days} in the text for 'lost' would
   * read 0.
   */
  days: number
}

/**
 * With a streak of 5 and fewer bars today than the threshold the result is 'atRisk' with 5 days;
 * reaching the threshold ends it. A streak of 0 after a longest of 4 is 'lost', and with both at 0
 * there is nothing to remind of.
 */
export function evaluateStreakReminder(
  stats: Streaks | null,
  { threshold = STREAK_BAR_THRESHOLD } = {},
): StreakReminderState {
  // Missing statistics count as zeros, which leads to no reminder.
  const { currentStreak = 0, longestStreak = 0, todayBarsPlayed = 0 } = stats ?? {}
  if (currentStreak > 0 && todayBarsPlayed < threshold) return { state: 'atRisk', days: currentStreak }
  return { state: currentStreak === 0 && longestStreak > 0 ? 'lost' : null, days: 0 }
}

/** "5-day" stays on one line. */
export const applyDaysPlaceholder = (text: string | undefined, days: number): string =>
  (text ?? '').replaceAll('{days}-', '{days}\u2011').replaceAll('{days}', String(days))

/**
 * The day is part of the card's id, so tomorrow's reminder is a new card to whatever is remembered
 * by id, and so is a change from one state to the other on the same day.
 */
export function buildStreakFeedItem(
  { state, days }: StreakReminderState,
  config: StreakReminderConfig,
  { today = dayKey(Date.now()) } = {},
): FeedItem | null {
  const template = state && config.enabled && config.states?.[state]
  if (!template) return null
  // A gradient stored in part is completed with the colours of the streak category; with none
  // stored the card gets neither gradient nor accent.
  const gradient = template.heroGradient ? heroGradientOf(template.heroGradient, 'streak') : null
  return {
    id: `streak-reminder-${state}-${today}`,
    source: 'auto',
    priority: 1,
    persistence: 'ephemeral',
    category: 'streak',
    categoryColor: null,
    variant: 'news',
    accent: gradient?.accent ?? null,
    card: {
      label: null,
      title: applyDaysPlaceholder(template.cardTitle, days),
      ctaLabel: template.cardCta?.trim() || 'Play now',
    },
    hero: { style: 'gradient', imageUrl: null, gradient, emoji: template.heroEmoji || null },
    detail: null,
    action: { kind: 'navigate', target: 'PlayMenu', params: { source: 'home_feed_streak' } },
    sortAt: 0,
    raw: null,
  }
}

/** Reminds of a streak before it breaks, and afterwards of a new one. */
export function streakReminderProvider({ systemMessages, streakState }: Partial<FeedContext> = {}) {
  const config = systemMessages?.find(({ id }) => id === STREAK_REMINDER_TYPE)
  if (!config?.enabled) return null
  // The type promises no more than an id and enabled, hence the cast; the builder copes with
  // missing states, title and button text.
  return buildStreakFeedItem(evaluateStreakReminder(streakState ?? null), config as StreakReminderConfig)
}
