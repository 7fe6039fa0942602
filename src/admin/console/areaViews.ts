import type { ComponentType } from 'react'
import { ActivityTab } from '@/admin/activity'
import { BeatsArea } from '@/admin/beats'
import type { ConsoleList } from '@/admin/data'
import { MembersTab } from '@/admin/members'
import { PatternsArea } from '@/admin/patterns'
import type { AreaId } from './areas'

export interface AreaView {
  /**
   * Takes no properties: it reads the account's rights from `useAdminAuth` and shared content from
   * `useConsoleData`. It stays as it is while another area covers it.
   */
  View: ComponentType
  /** What the console's Refresh button reads anew. */
  refreshes?: ConsoleList | 'homeFeed'
  /** More buttons for the console's header. */
  HeaderTools?: ComponentType
}

/** An area without an entry here says "Coming Soon". */
export const AREA_VIEWS: Partial<Record<AreaId, AreaView>> = {
  beats: { View: BeatsArea, refreshes: 'beats' },
  members: { View: MembersTab },
  activity: { View: ActivityTab },
  patterns: { View: PatternsArea, refreshes: 'patterns' },
}
