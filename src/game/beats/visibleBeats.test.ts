/*
 * Four small beats go through `visibleBeats`, and the ids that come back are joined into one text,
 * so each expected value fixes both the choice and the order. A case replaces only the wishes it
 * is about. The last test dates the beats back from the present and checks the order by release
 * and artist.
 */
import { FiltersManager } from './FiltersManager'
import { newestThenByArtist, visibleBeats } from './visibleBeats'

/**
 * Beat c has only the older single fields. Beat h would match a search for 90 by title and tempo,
 * so only its being hidden keeps it out.
 */
const beats = [
  { beatId: 'a', beatTitle: 'Slow', beatArtist: 'Zed', beatBpm: 90, beatGenres: ['Trap'] },
  {
    beatId: 'b',
    beatTitle: 'Fast',
    beatArtist: 'amy',
    beatBpm: 190,
    beatGenres: ['Funk'],
    beatMood: 'Silly',
  },
  { beatId: 'c', beatTitle: 'Old™', beatArtist: 'Zed', beatBPM: 90, beatGenre: 'Trap' },
  { beatId: 'h', beatTitle: 'Hidden 90', beatArtist: 'Zed', beatBpm: 90 },
]
const filters = FiltersManager.getFilters()
const show = { showDownloadable: true, showFavoritesOnly: false, showHiddenOnly: false }
const shown = (wishes: Partial<Parameters<typeof visibleBeats>[1]>) =>
  visibleBeats(beats, {
    filters,
    show,
    isHidden: beatId => beatId === 'h',
    isFavorite: beatId => beatId === 'b',
    isDownloaded: beatId => beatId === 'a',
    ...wishes,
  })
    .map(({ beatId }) => beatId)
    .join('')

// The search for 90 also finds b, because its tempo 190 contains those digits. The search for "z"
// finds a and c by their artist although the filter asks for Funk, yet the sorting still applies
// and puts "Old™" before "Slow".
test.each([
  ['everything but what is hidden', {}, 'abc'],
  ['favourites', { show: { ...show, showFavoritesOnly: true } }, 'b'],
  ['what is on the device', { show: { ...show, showDownloadable: false } }, 'a'],
  ['the hidden alone', { show: { ...show, showHiddenOnly: true } }, 'h'],
  ['a genre', { filters: { ...filters, selectedGenres: ['Trap'] } }, 'ac'],
  ['a search in tempo, artist, genre and mood', { search: ' 90 ' }, 'abc'],
  ['signs that stand for letters', { search: 'Old™' }, 'c'],
  ['no hidden beat for a search', { search: 'hidden' }, ''],
  [
    'a search past the filters, sorted',
    { search: 'z', filters: { ...filters, sortBy: 'title', selectedGenres: ['Funk'] } },
    'ca',
  ],
  ['the filters for a search of blanks', { search: '  ', show: { ...show, showFavoritesOnly: true } }, 'b'],
])('shows %s', (_, wishes, expected) => expect(shown(wishes)).toBe(expected))

test('new releases come first, then the artists by name', () => {
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000)
  // Only c, at two days, counts as new; four days is too old. Its place becomes 1 − 2 = −1, ahead
  // of amy's b at 0 and of Zed's a and h at 1, which keep their order.
  const dated = beats.map((beat, index) => ({ ...beat, releaseDate: daysAgo(index === 2 ? 2 : 4) }))
  expect(newestThenByArtist(dated).map(({ beatId }) => beatId)).toEqual(['c', 'b', 'a', 'h'])
})
