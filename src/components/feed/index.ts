// News on the home screen: announcements, and reminders that the app makes itself.
export { announcementToFeedItem, normalizePriority, shortDay } from './announcementToFeedItem'
export { type AnnouncementStatus, getAnnouncementStatus, isTrashed } from './audience'
export { DetailEditing, type DetailEdits, EDITING_PARTS } from './editingParts'
export { FeedCardV2 } from './FeedCardV2'
export { HomeFeedCarouselV2 } from './HomeFeedCarouselV2'
export { HomeFeedDetailContentV2 } from './HomeFeedDetailContentV2'
export { HomeFeedDetailSheetV2 } from './HomeFeedDetailSheetV2'
export { CARD_SHARE, feedCardHeight } from './PhysicalCard'
export {
  buildStreakFeedItem,
  STREAK_REMINDER_DEFAULT_CONFIG,
  STREAK_REMINDER_TYPE,
  type StreakCardTemplate,
  type StreakReminderConfig,
} from './streakReminder'
export type { Announcement, DataRow, FeedCta, FeedItem, HeroGradient } from './types'
export { readNews } from './useHomeFeed'
export {
  CATEGORIES,
  CTA_KINDS,
  CURRENT_SCHEMA_VERSION,
  DEFAULT_PERSISTENCE,
  gradientOf,
  HERO_STYLES,
  lookOf,
  PRIORITIES,
} from './vocabulary'
