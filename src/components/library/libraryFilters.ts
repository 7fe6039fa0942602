import { useMemo } from 'react'
import { playbackActions, usePlayback } from '@/components/playback'
import { type BeatRecord, type Preferences, PreferencesManager } from '@/core'
import { useStore } from '@/design'
import {
  BeatCatalogue,
  getUniqueArtists,
  getUniqueGenres,
  getUniqueMoods,
  type SessionFilters,
  visibleBeats,
} from '@/game'

type Show = Preferences['filters']

/** How the player has narrowed the library down: for this run, and for good. */
export function useLibraryFilters() {
  const chosen = usePlayback(state => state.filters)
  const { newestFirst } = useStore(BeatCatalogue)
  const show = useStore(PreferencesManager, () => PreferencesManager.preferences.filters)
  const filters = useMemo(() => withoutGoneNames(chosen, newestFirst), [chosen, newestFirst])
  return { filters, show }
}

/** A name that no beat has any more does not count: it would hide them all. */
function withoutGoneNames(filters: SessionFilters, beats: readonly BeatRecord[]): SessionFilters {
  const { selectedGenres, selectedMoods, selectedArtists } = filters
  if (![selectedGenres, selectedMoods, selectedArtists].some(names => names.length > 0)) return filters
  const among = (names: readonly string[], known: readonly string[]) =>
    names.filter(name => known.includes(name))
  return {
    ...filters,
    selectedGenres: among(selectedGenres, getUniqueGenres(beats)),
    selectedMoods: among(selectedMoods, getUniqueMoods(beats)),
    selectedArtists: among(selectedArtists, getUniqueArtists(beats)),
  }
}

/** Favourites alone and hidden beats alone exclude each other. */
const OPPOSITE: Partial<Record<keyof Show, keyof Show>> = {
  showFavoritesOnly: 'showHiddenOnly',
  showHiddenOnly: 'showFavoritesOnly',
}

const set = (key: keyof Show, value: boolean) => void PreferencesManager.setPreference('filters', key, value)

export function setShow(key: keyof Show, value: boolean): void {
  const opposite = OPPOSITE[key]
  if (value && opposite && playbackActions.getPreference('filters', opposite)) set(opposite, false)
  set(key, value)
}

/** Leaves the order as it is. */
export function clearFilters(): void {
  playbackActions.setSelectedGenres([])
  playbackActions.setSelectedMoods([])
  playbackActions.setSelectedArtists([])
  playbackActions.setBpmRange(null, null)
  set('showFavoritesOnly', false)
  set('showDownloadable', true)
  set('showHiddenOnly', false)
}

const isBpmSet = ({ bpmRange }: SessionFilters) => bpmRange.min !== null || bpmRange.max !== null

/** What the filter chip counts. Hidden beats alone are another library, not a filter of this one. */
export function countFilters(filters: SessionFilters, show: Show): number {
  const { selectedGenres, selectedArtists, selectedMoods } = filters
  const selections = [selectedGenres, selectedArtists, selectedMoods].filter(names => names.length > 0)
  return (
    selections.length +
    [isBpmSet(filters), show.showFavoritesOnly, !show.showDownloadable].filter(Boolean).length
  )
}

/** "Artist ↓", with the names that the design gives its sort keys. */
export function sortLabel({ sortBy, sortDirection }: SessionFilters, names: Record<string, string>): string {
  const name = sortBy !== null && Object.hasOwn(names, sortBy) ? names[sortBy] : sortBy
  return `${name} ${sortDirection === 'desc' ? '↓' : '↑'}`
}

export const toggled = (names: readonly string[], name: string): string[] =>
  names.includes(name) ? names.filter(other => other !== name) : [...names, name]

/** The names that the catalogue offers to filter by. */
export const useFilterChoices = (beats: readonly BeatRecord[]) =>
  useMemo(
    () => ({
      genres: getUniqueGenres(beats),
      moods: getUniqueMoods(beats),
      artists: getUniqueArtists(beats),
    }),
    [beats],
  )

interface ListOptions {
  search?: string
  /** The same beats in the order that holds while the player has chosen none. */
  arranged?: readonly BeatRecord[]
  /** As the choice of a vibe would leave the filters, but for its genre. */
  favoritesOnly?: boolean
}

function useFiltersWith(favoritesOnly: boolean | undefined) {
  const { filters, show } = useLibraryFilters()
  return useMemo(() => {
    if (favoritesOnly === undefined) return { filters, show }
    return {
      filters: { ...filters, selectedGenres: [] },
      show: { ...show, showFavoritesOnly: favoritesOnly },
    }
  }, [filters, show, favoritesOnly])
}

/** The beats as the library lists them now. */
export function useVisibleBeats(
  catalogue: readonly BeatRecord[],
  { search, arranged = catalogue, favoritesOnly }: ListOptions = {},
) {
  const { filters, show } = useFiltersWith(favoritesOnly)
  const hidden = usePlayback(state => state.hiddenBeats)
  // Marks that do not matter to the list do not make it anew either.
  const favorites = usePlayback(state => (show.showFavoritesOnly ? state.favoriteBeats : null))
  const downloaded = usePlayback(state => (show.showDownloadable ? null : state.downloadedBeats))
  const beats = filters.sortBy ? catalogue : arranged
  return useMemo(() => {
    const [hiddenIds, favoriteIds] = [new Set(hidden), new Set(favorites)]
    return visibleBeats(beats, {
      search,
      filters,
      show,
      isHidden: beatId => hiddenIds.has(beatId),
      isFavorite: beatId => favoriteIds.has(beatId),
      isDownloaded: beatId => downloaded?.[beatId] === true,
    })
  }, [beats, search, filters, show, hidden, favorites, downloaded])
}
