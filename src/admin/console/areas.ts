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

/** The areas that a right opens, in their order. */
const OPENED: Record<Exclude<AreaId, 'members' | 'activity'>, [label: string, section: Section]> = {
  beats: ['Beats', 'beats'],
  artists: ['Artists', 'beats'],
  genres: ['Genres and Moods', 'beats'],
  wordLists: ['Word Lists', 'gameplay'],
  contentFilters: ['Content Filters', 'admin'],
  phrases: ['Phrases', 'gameplay'],
  patterns: ['Patterns', 'gameplay'],
  preShipped: ['Pre-shipped Content', 'admin'],
  homeFeed: ['Home Feed', 'home'],
  writtens: ['Writtens', 'tutorials'],
  learningTracks: ['Learning Tracks', 'tutorials'],
  dailyChallenges: ['Daily Challenges', 'tutorials'],
}
export const DMS_TABS: readonly Area[] = Object.entries(OPENED).map(([id, [label, section]]) =>
  area(id as AreaId, label, section),
)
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
