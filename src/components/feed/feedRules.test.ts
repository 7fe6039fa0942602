/*
 * Pins down the rules of the feed without drawing anything: who sees an announcement and what its
 * status is, what a broken one turns into, how cards are ordered, and when the streak reminder
 * speaks. The cases call the plain functions with a fixed time and viewer, so the visibility
 * results do not hang on the day of the run.
 */
import { announcementToFeedItem, compareFeedItems, normalizePriority } from './announcementToFeedItem'
import { getAnnouncementStatus, isAnnouncementVisible } from './audience'
import { buildStreakFeedItem, evaluateStreakReminder, STREAK_REMINDER_DEFAULT_CONFIG } from './streakReminder'
import type { Announcement } from './types'

/**
 * Every date in the table below is meant in relation to this moment: soon lies weeks after it,
 * past one minute before it.
 */
const now = new Date('2026-05-05T12:00:00Z')
/**
 * The version and schema cases lean on these numbers: '1.4' as a minimum admits 1.4.0, '1.3.9' as
 * a maximum shuts it out, and schema 2 is one too new.
 */
const viewer = { isDev: false, appVersion: '1.4.0', maxKnownSchemaVersion: 1, now, tier: 'pro' }
const soon = '2026-06-01T00:00:00Z'
/**
 * Dates also arrive as an object with seconds, so this covers that shape next to the ISO strings.
 */
const past = { seconds: now.getTime() / 1000 - 60 }

// The columns are the announcement, whether a player sees it, whether a developer does, and its
// status. The status can be 'live' where nobody sees the card, as with schema 2, because it knows
// no viewer.
test.each<[Announcement, boolean, boolean, string]>([
  [{}, true, true, 'live'],
  [{ publishedAt: soon }, false, false, 'scheduled'],
  [{ publishedAt: soon, expiresAt: past }, false, false, 'expired'],
  [{ deletedAt: past }, false, false, 'trashed'],
  [{ publicList: false }, false, true, 'draft'],
  [{ audience: 'free' }, false, true, 'live'],
  [{ audience: 'pro' }, true, true, 'live'],
  [{ schemaVersion: 2 }, false, false, 'live'],
  [{ minAppVersion: '1.4' }, true, true, 'live-gated'],
  [{ maxAppVersion: '1.3.9' }, false, false, 'live-gated'],
])('%j is seen by players: %s, by developers: %s, and is %s', (announcement, player, developer, status) => {
  expect(isAnnouncementVisible(announcement, viewer)).toBe(player)
  expect(isAnnouncementVisible(announcement, { ...viewer, isDev: true })).toBe(developer)
  expect(getAnnouncementStatus(announcement, now)).toBe(status)
})

// Each field is wrong in its own way: an unknown category borrows the look of news but keeps its
// name, a blank card title gives way to the title, and a number as a row's value becomes empty.
test('whatever an announcement lacks or gets wrong, its card can be drawn', () => {
  expect(announcementToFeedItem({ title: 'No id' })).toBeNull()
  const item = announcementToFeedItem({
    id: 'a',
    category: 'surprise',
    title: 'Title',
    cardTitle: '  ',
    heroGradient: { from: 'url(x)', to: '#010203' },
    cta: { kind: 'explode', target: 'x' },
    dataRows: [null, { label: 'Tempo', value: 90 }],
    publishedAt: '2026-03-05T00:00:00Z',
  })
  // Compares just the properties listed, so the empty object stands for a row that exists,
  // whatever it holds.
  expect(item).toMatchObject({
    category: 'surprise',
    categoryColor: '#4CAF50',
    card: { label: 'NEWS', title: 'Title', ctaLabel: 'Learn more' },
    hero: { gradient: { from: '#1e3a8a', to: '#010203', accent: '#ffffff' } },
    detail: { metaLine: 'Mar 5 · News', dataRows: [{}, { label: 'Tempo', value: '' }] },
    action: { kind: 'sheet', sheetCta: null },
  })
})

test('cards stand by priority, then the newest first', () => {
  expect([0, 7, 2.5, 'high', 'normal', '2', undefined].map(normalizePriority)).toEqual([1, 5, 3, 1, 3, 3, 3])
  // 'old' and 'new' have no priority and share the default of 3, so their dates decide; 'urgent'
  // has no date and still leads with its 1.
  const cards = [
    { id: 'old', publishedAt: '2026-01-01' },
    { id: 'urgent', priority: 1 },
    { id: 'new', publishedAt: '2026-02-01' },
  ].map(card => announcementToFeedItem(card) as NonNullable<ReturnType<typeof announcementToFeedItem>>)
  expect(cards.sort(compareFeedItems).map(({ id }) => id)).toEqual(['urgent', 'new', 'old'])
})

// The first two cases differ in today's bars alone, so the threshold must lie above 3 and no
// higher than 8 for both to hold.
test.each([
  [{ currentStreak: 5, longestStreak: 9, todayBarsPlayed: 3 }, "Don't lose your 5\u2011day streak!"],
  [{ currentStreak: 5, longestStreak: 9, todayBarsPlayed: 8 }, undefined],
  [{ currentStreak: 0, longestStreak: 4, todayBarsPlayed: 0 }, 'Start a new streak — play a game!'],
  [{ currentStreak: 0, longestStreak: 0, todayBarsPlayed: 0 }, undefined],
  [null, undefined],
])('after %j the reminder says %s', (stats, title) => {
  // The default is switched off and would give no card in any of the cases.
  const config = { ...STREAK_REMINDER_DEFAULT_CONFIG, enabled: true }
  expect(buildStreakFeedItem(evaluateStreakReminder(stats), config)?.card.title).toBe(title)
})
