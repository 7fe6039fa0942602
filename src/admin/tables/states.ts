/*
 * Sorts word lists and beats into the states that the tables show. In both functions the first
 * condition that applies wins, so the order of the checks is part of the result.
 */
import { stateColors } from '@/admin/kit'
import { compareVersions, normalizeReleaseDate } from '@/core'
import type { BeatPublishStatus } from '@/game'

type VisibilityBucket = 'public' | 'draft' | 'scheduled' | 'gated'

export const VISIBILITY_BADGES: Record<VisibilityBucket, { color: string; label: string }> = {
  public: { color: stateColors.live, label: 'Public' },
  draft: { color: stateColors.draft, label: 'Draft' },
  scheduled: { color: stateColors.scheduled, label: '⏱ Scheduled' },
  gated: { color: stateColors.gated, label: '🔒 Gated' },
}

interface Listed {
  minAppVersion?: unknown
  releaseDate?: unknown
  publicList?: unknown
}

/** Why players see a word list, or what keeps it from them. */
export function getVisibilityBucket(list: Listed, now: Date, appVersion: string): VisibilityBucket {
  // Comes before the date: a list that needs version 2.0.0 is 'gated' for 1.9.0, even if its
  // release also lies ahead.
  if (list.minAppVersion && compareVersions(list.minAppVersion, appVersion) > 0) return 'gated'
  const releaseDate = normalizeReleaseDate(list.releaseDate)
  if (releaseDate && releaseDate > now) return 'scheduled'
  // Only an explicit `false` makes a draft; a list without the field is public.
  return list.publicList === false ? 'draft' : 'public'
}

/** Sorts beats without a status first, then live, scheduled, broken and incomplete ones. */
export function beatStatusRank(status?: BeatPublishStatus | null): number {
  if (!status) return 0
  // A beat that cannot be loaded ranks 3 whatever else its status says, and `scheduled` counts
  // only for publishable ones.
  if (!status.isLoadable) return 3
  if (!status.isPublishable) return 4
  return status.scheduled ? 2 : 1
}
