import { ArtistService, FirestoreService, WORD_LISTS_COLLECTION_V2 } from '@/core'

interface Resource {
  collection: string
  /** Makes the players' part of this device read the list anew. */
  clearCache?: () => Promise<unknown>
  /** Where the ids of what was deleted for good stay. */
  retired?: string
}

/** Players' favourites still name these beats, so no other may be called like them. */
export const RETIRED_BEATS_COLLECTION = 'retiredBeats'

/** What the makers change, by the names that the audit log uses. */
export const RESOURCES = {
  beat: {
    collection: 'beats',
    clearCache: FirestoreService.clearCache,
    retired: RETIRED_BEATS_COLLECTION,
  },
  wordList: { collection: WORD_LISTS_COLLECTION_V2, clearCache: FirestoreService.clearWordListsCache },
  artist: { collection: 'artists', clearCache: ArtistService.clearCache },
  pattern: { collection: 'patterns', clearCache: FirestoreService.clearPatternsCache },
  genresMoodsMaster: { collection: 'genresMoods' },
  adminUser: { collection: 'adminUsers' },
  announcement: { collection: 'announcements', clearCache: FirestoreService.clearAnnouncementsCache },
  systemMessage: { collection: 'systemMessages', clearCache: FirestoreService.clearSystemMessagesCache },
} satisfies Record<string, Resource>

export type AuditResourceType = keyof typeof RESOURCES

export const resourceOf = (type: AuditResourceType): Resource => RESOURCES[type]
