/*
 * Works out the entries through which the library can be opened, and applies the chosen one to the
 * library's filters. The catalogue is joined with the bundled beats first, and every count and
 * genre comes from that one list. Favourites lead the genres, but only while a marked beat is
 * there to be seen.
 */
import { useMemo } from 'react'
import { playbackActions, usePlayback } from '@/components/playback'
import { type BeatRecord, counted, PreferencesManager } from '@/core'
import { getBeatGenres, getUniqueGenres, useBeatCatalogue } from '@/game'
import { withBundledBeats } from '@/playback'
import { useVisibleBeats } from '../libraryFilters'

export interface Vibe {
  id: string
  label: string
  count: number
  /** What the library then shows. */
  genres: readonly string[]
  favoritesOnly: boolean
}

/**
 * Shares the id space with the genres, whose ids are their own names, and countLine compares
 * against it to choose the word.
 */
export const FAVORITES = '__favorites__'

/** The genres with most beats first. */
function genreVibes(beats: readonly BeatRecord[], visible: readonly BeatRecord[]): Vibe[] {
  const counts = new Map<string, number>()
  // The Set keeps a beat that names a genre twice from counting twice. A beat with two different
  // genres counts once in each, so the counts may add up to more than the number of beats.
  for (const genre of visible.flatMap(beat => [...new Set(getBeatGenres(beat))])) {
    counts.set(genre, (counts.get(genre) ?? 0) + 1)
  }
  // The genres come from all listed beats and the counts from the visible ones, so a genre whose
  // beats are all filtered out stays, with 0, at the end.
  return getUniqueGenres(beats)
    .map(genre => ({
      id: genre,
      label: genre,
      count: counts.get(genre) ?? 0,
      genres: [genre],
      favoritesOnly: false,
    }))
    .sort((a, b) => b.count - a.count)
}

/** Whatever the library's filters say. Marks outlive beats that were hidden or withdrawn since. */
function useHasFavorites(beats: readonly BeatRecord[]): boolean {
  const ids = useMemo(() => new Set(beats.map(({ beatId }) => beatId)), [beats])
  return usePlayback(({ favoriteBeats, hiddenBeats }) =>
    favoriteBeats.some(beatId => ids.has(beatId) && !hiddenBeats.includes(beatId)),
  )
}

/** The ways into the library. */
export function useVibes() {
  const { beats, isLoading } = useBeatCatalogue()
  const listed = useMemo(() => withBundledBeats(beats), [beats])
  const hasFavorites = useHasFavorites(listed)
  const visible = useVisibleBeats(listed, { favoritesOnly: false })
  // This number is found separately from hasFavorites, so the entry can be there and still count
  // 0.
  const favoriteCount = useVisibleBeats(listed, { favoritesOnly: true }).length
  const genres = useMemo(() => genreVibes(listed, visible), [listed, visible])
  const everything: Vibe = {
    id: '__browse_all__',
    label: 'Browse All Beats',
    count: visible.length,
    genres: [],
    favoritesOnly: false,
  }
  const favorites = {
    ...everything,
    id: FAVORITES,
    label: 'Your Favorites',
    count: favoriteCount,
    favoritesOnly: true,
  }
  return { isLoading, everything, genres, vibes: hasFavorites ? [favorites, ...genres] : genres }
}

/**
 * Both filters are written each time, so that nothing of an earlier choice lingers: a genre picked
 * after the favourites turns showFavoritesOnly off again, and an empty list of genres replaces the
 * former selection.
 */
export function applyVibe({ genres, favoritesOnly }: Vibe): void {
  playbackActions.setSelectedGenres(genres)
  void PreferencesManager.setPreference('filters', 'showFavoritesOnly', favoritesOnly)
}

export const countLine = ({ id, count }: Vibe) => counted(count, id === FAVORITES ? 'favorite' : 'beat')
