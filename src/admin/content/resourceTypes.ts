import { ArtistService, FirestoreService, WORD_LISTS_COLLECTION_V2 } from '@/core'

interface Resource {
  collection: string
  /** Makes the players' part of this device read the list anew. */
  clearCache?: () => Promise<unknown>
}

/** What the makers change, by the names that the audit log uses. */
export const RESOURCES = {
  beat: { collection: 'beats', clearCache: FirestoreService.clearCache },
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
