import { type BeatRecord, inAlphabet, isNewRelease, type Preferences, plainText, textSearch } from '@/core'
import { getBeatGenres, getBeatMoods } from './beatGenres'
import { applyFilters, applySorting } from './beatLists'
import type { SessionFilters } from './FiltersManager'

interface Wishes {
  /** What the player types. A search looks through everything that is not hidden, whatever the filters say. */
  search?: string
  filters: SessionFilters
  show: Preferences['filters']
  isHidden: (beatId: string) => boolean
  isFavorite: (beatId: string) => boolean
  isDownloaded: (beatId: string) => boolean
}

const search = textSearch((beat: BeatRecord) =>
  [
    beat.beatTitle ?? '',
    beat.beatArtist ?? '',
    ...getBeatGenres(beat),
    ...getBeatMoods(beat),
    beat.beatBpm ?? beat.beatBPM ?? '',
  ].join(' '),
)
export const prepareSearch = search.prepare

/** The beats that a library shows, in the order that the player has chosen, or as they came. */
export function visibleBeats(beats: readonly BeatRecord[], wishes: Wishes): readonly BeatRecord[] {
  const { filters, show, isHidden, isFavorite, isDownloaded } = wishes
  const words = plainText(wishes.search ?? '')
  const isPresent = ({ beatId }: BeatRecord) => isHidden(beatId) === show.showHiddenOnly
  const wanted = words
    ? search.find(beats, words).filter(isPresent)
    : applyFilters(
        beats.filter(
          beat =>
            isPresent(beat) &&
            (!show.showFavoritesOnly || isFavorite(beat.beatId)) &&
            (show.showDownloadable || isDownloaded(beat.beatId)),
        ),
        { ...filters, sortBy: null },
      )
  return filters.sortBy ? applySorting(wanted, filters.sortBy, filters.sortDirection) : wanted
}

/** New releases first, then by artist; an artist's beats keep their order. */
export function newestThenByArtist(beats: readonly BeatRecord[]): BeatRecord[] {
  const now = new Date()
  const artistOf = (beat: BeatRecord) => (beat.beatArtist ?? '').toLowerCase()
  const artists = [...new Set(beats.map(artistOf))].sort(inAlphabet)
  const places = new Map(artists.map((artist, place) => [artist, place]))
  const placeOf = (beat: BeatRecord) =>
    (places.get(artistOf(beat)) ?? 0) - (isNewRelease(beat.releaseDate, now) ? artists.length : 0)
  return beats
    .map(beat => ({ beat, place: placeOf(beat) }))
    .sort((a, b) => a.place - b.place)
    .map(({ beat }) => beat)
}
