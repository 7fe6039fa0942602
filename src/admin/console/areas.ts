import type { AdminAuthContext, PermissionKey } from '@/admin/access'

type Section = 'home' | 'beats' | 'gameplay' | 'tutorials' | 'admin'
export type AreaId = Exclude<PermissionKey, 'operatingPlan'> | 'members' | 'activity'

export interface Area {
  id: AreaId
  label: string
  section: Section
  /** Without it the area is listed and cannot be opened. */
  enabled: boolean
}

const area = (id: AreaId, label: string, section: Section): Area => ({ id, label, section, enabled: true })

/** The areas that a right opens. */
export const DMS_TABS: readonly Area[] = [
  area('beats', 'Beats', 'beats'),
  area('artists', 'Artists', 'beats'),
  area('genres', 'Genres and Moods', 'beats'),
  area('wordLists', 'Word Lists', 'gameplay'),
  area('contentFilters', 'Content Filters', 'admin'),
  area('phrases', 'Phrases', 'gameplay'),
  area('patterns', 'Patterns', 'gameplay'),
  area('preShipped', 'Pre-shipped Content', 'admin'),
  area('homeFeed', 'Home Feed', 'home'),
  area('writtens', 'Writtens', 'tutorials'),
  area('learningTracks', 'Learning Tracks', 'tutorials'),
  area('dailyChallenges', 'Daily Challenges', 'tutorials'),
]
const MEMBERS = area('members', 'Members', 'admin')
const ACTIVITY = area('activity', 'Audit Log', 'admin')

export const DMS_SECTION_LABELS: Record<Section, string> = {
  home: 'HOME',
  beats: 'BEATS',
  gameplay: 'GAMEPLAY',
  tutorials: 'TUTORIALS',
  admin: 'ADMIN',
}
export const DMS_SECTION_ORDER = Object.keys(DMS_SECTION_LABELS) as Section[]
export const DMS_HOME_TAB = '__home__'

type Access = Pick<AdminAuthContext, 'can' | 'isOwner' | 'viewAsUid'>

/** What the account may see, section by section. */
export function visibleAreas({ can, isOwner, viewAsUid }: Access): Area[] {
  const areas = [
    ...(isOwner && !viewAsUid ? [MEMBERS] : []),
    ...(viewAsUid ? [] : [ACTIVITY]),
    ...DMS_TABS.filter(({ id }) => can(id as PermissionKey)),
  ]
  return DMS_SECTION_ORDER.flatMap(section => areas.filter(area => area.section === section))
}

export const bySection = (areas: readonly Area[]) =>
  DMS_SECTION_ORDER.map(section => ({
    section,
    label: DMS_SECTION_LABELS[section],
    areas: areas.filter(area => area.section === section),
  })).filter(({ areas }) => areas.length > 0)
