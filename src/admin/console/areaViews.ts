import type { ComponentType } from 'react'
import { ActivityTab } from '@/admin/activity'
import { ArtistsArea } from '@/admin/artists'
import { BeatsArea } from '@/admin/beats'
import type { ConsoleList } from '@/admin/data'
import { ContentFilterViewer } from '@/admin/filters'
import { GenresMoodsEditor } from '@/admin/genres'
import { AnnouncementsTab } from '@/admin/homeFeed'
import { MembersTab } from '@/admin/members'
import { PatternsArea } from '@/admin/patterns'
import { PreShippedContentTab } from '@/admin/preShipped'
import { RescoringTools, WordListsArea } from '@/admin/wordLists'
import type { AreaId } from './areas'

export interface AreaView {
  /**
   * Takes no properties: it reads the account's rights from `useAdminAuth` and shared content from
   * `ConsoleData`. It stays as it is while another area covers it.
   */
  View: ComponentType
  /** What the console's Refresh button reads anew. */
  refreshes?: ConsoleList | 'homeFeed'
  /** Refresh also puts the stored content in place of what is being edited, so it asks before. */
  replacesEdits?: boolean
  /** More buttons for the console's header. */
  HeaderTools?: ComponentType
}

/** An area without an entry here says "Coming Soon". */
export const AREA_VIEWS: Partial<Record<AreaId, AreaView>> = {
  artists: { View: ArtistsArea, refreshes: 'artists' },
  beats: { View: BeatsArea, refreshes: 'beats' },
  members: { View: MembersTab },
  activity: { View: ActivityTab },
  homeFeed: { View: AnnouncementsTab, refreshes: 'homeFeed' },
  contentFilters: { View: ContentFilterViewer },
  genres: { View: GenresMoodsEditor, refreshes: 'genresMoods', replacesEdits: true },
  patterns: { View: PatternsArea, refreshes: 'patterns' },
  preShipped: { View: PreShippedContentTab },
  wordLists: { View: WordListsArea, refreshes: 'wordLists', HeaderTools: RescoringTools },
}
