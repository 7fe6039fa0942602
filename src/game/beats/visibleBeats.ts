import { type BeatRecord, isNewRelease, type Preferences } from '@/core'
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
  /** The order while the player has chosen none. */
  arrange?: (beats: readonly BeatRecord[]) => readonly BeatRecord[]
}

/** Kept for every record, since a search asks for all of them at each letter. */
const searchTexts = new WeakMap<BeatRecord, string>()

function searchTextOf(beat: BeatRecord): string {
  const known = searchTexts.get(beat)
  if (known !== undefined) return known
  const parts = [
    beat.beatTitle ?? '',
    beat.beatArtist ?? '',
    ...getBeatGenres(beat),
    ...getBeatMoods(beat),
    beat.beatBpm ?? beat.beatBPM ?? '',
  ]
  const text = parts.join(' ').toLowerCase()
  searchTexts.set(beat, text)
  return text
}

/** The beats that a library shows, in its order. */
export function visibleBeats(beats: readonly BeatRecord[], wishes: Wishes): readonly BeatRecord[] {
  const { filters, show, isHidden, isFavorite, isDownloaded, arrange = list => list } = wishes
  const words = wishes.search?.trim().toLowerCase()
  const present = beats.filter(({ beatId }) => isHidden(beatId) === show.showHiddenOnly)
  const wanted = words
    ? present.filter(beat => searchTextOf(beat).includes(words))
    : applyFilters(
        present.filter(
          ({ beatId }) =>
            (!show.showFavoritesOnly || isFavorite(beatId)) &&
            (show.showDownloadable || isDownloaded(beatId)),
        ),
        { ...filters, sortBy: null },
      )
  return filters.sortBy ? applySorting(wanted, filters.sortBy, filters.sortDirection) : arrange(wanted)
}

/** New releases first, then by artist; an artist's beats keep their order. */
export function newestThenByArtist(beats: readonly BeatRecord[]): BeatRecord[] {
  const now = new Date()
  const { compare } = new Intl.Collator()
  return beats
    .map(beat => ({
      beat,
      group: isNewRelease(beat.releaseDate, now) ? 0 : 1,
      artist: (beat.beatArtist ?? '').toLowerCase(),
    }))
    .sort((a, b) => a.group - b.group || compare(a.artist, b.artist))
    .map(({ beat }) => beat)
}
