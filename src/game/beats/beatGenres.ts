/*
 * Reads the genres and moods of a beat, whether it has lists or single values, and gives them as
 * names, as one line of text or as a match against a selection. A missing beat counts as one
 * without names.
 */
import type { NamedBeat } from '@/core'
import { type AnyList, listOf } from './listOf'

type Beat = NamedBeat | null | undefined

export const MAX_GENRES_PER_BEAT = 3
export const MAX_MOODS_PER_BEAT = 3

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''

/** Older records have one genre and one mood instead of the lists. */
function namesOf(list: unknown, single: unknown): string[] {
  // A list that is not empty decides alone: [' ', 'Trap'] gives ['Trap'], and [' '] gives nothing
  // even where a single genre is set.
  if (Array.isArray(list) && list.length > 0) return list.filter(isText)
  return isText(single) ? [single] : []
}

export const getBeatGenres = (beat: Beat): string[] => namesOf(beat?.beatGenres, beat?.beatGenre)
export const getBeatMoods = (beat: Beat): string[] => namesOf(beat?.beatMoods, beat?.beatMood)

export const formatBeatGenres = (beat: Beat, fallback = ''): string =>
  getBeatGenres(beat).join(', ') || fallback
export const formatBeatMoods = (beat: Beat, fallback = ''): string =>
  getBeatMoods(beat).join(', ') || fallback

/** Where nothing is selected, everything matches. */
export function matchesAny(names: readonly string[], selected: AnyList<string>): boolean {
  const wanted = listOf(selected)
  // One shared name is enough, spelt exactly alike. A beat without names fails as soon as
  // something is selected.
  return wanted.length === 0 || names.some(name => wanted.includes(name))
}

export const beatMatchesAnyGenre = (beat: Beat, selected?: AnyList<string>): boolean =>
  matchesAny(getBeatGenres(beat), selected)
export const beatMatchesAnyMood = (beat: Beat, selected?: AnyList<string>): boolean =>
  matchesAny(getBeatMoods(beat), selected)
