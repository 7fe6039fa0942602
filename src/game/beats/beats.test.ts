/*
 * These tests check the catalogue helpers: which beats can be played or published, why others are
 * dropped, and how lists are filtered, sorted and summed up. Nearly every case spreads a few
 * changed fields over one complete beat, so a failure points at those fields. Expected lists are
 * compared with their order, since the order of reasons and of beats is part of what the helpers
 * promise.
 */
import { beatMatchesAnyGenre, formatBeatMoods, getBeatGenres } from './beatGenres'
import { applyFilters, applySorting, getBpmRange, getUniqueArtists, getUniqueGenres } from './beatLists'
import { filterPublishableBeats, filterValidBeats, isBeatPublishable, isBeatValid } from './publication'

/**
 * A date without a time parses as midnight UTC. The complete beat comes out on this same day and
 * must already show, so the check for later releases has to be a strict one.
 */
const NOW = Date.parse('2026-05-10')
const beat = {
  beatId: 'ZLT001',
  beatTitle: 'One',
  beatBpm: 90,
  url: 'https://x/1.mp3',
  beatDropMs: 0,
  beatEndMs: 60_000,
  beatGenres: ['Trap'],
  beatMoods: ['Dark'],
  releaseDate: '2026-05-10',
}

// Each row gives the changed fields and the exact names expected back. The end is compared with
// the drop only when nothing else is wrong, which is why the row without an address reports the
// address alone. In the last row the tempo fails for being text.
test.each([
  ['complete', {}, []],
  ['an older tempo name', { beatBpm: null, beatBPM: 120 }, []],
  ['a tempo of 0 beside the older name', { beatBpm: 0, beatBPM: 120 }, ['beatBpm']],
  ['an end at the drop', { beatDropMs: 60_000 }, ['beatEndMs (must be > beatDropMs)']],
  ['the same without an address', { beatDropMs: 60_000, url: ' ' }, ['url']],
  [
    'nothing',
    { beatBpm: '90', url: undefined, beatDropMs: -1, beatEndMs: 0 },
    ['beatBpm', 'url', 'beatDropMs', 'beatEndMs'],
  ],
])('validity: %s', (_, fields, missing) => {
  expect(isBeatValid({ ...beat, ...fields } as never).missingFields).toEqual(missing)
})

test('players see complete beats from their release on', () => {
  // One second after NOW, given as an object of seconds instead of a text.
  const later = { ...beat, releaseDate: { seconds: NOW / 1000 + 1 } }
  const untitled = { ...beat, beatTitle: ' ', beatMoods: [] }
  // Only the first beat shows: the second is not out yet, the third lacks title and mood, the
  // fourth has no address. With scheduled beats included, the second comes back and makes two.
  const beats = [beat, later, untitled, { ...beat, url: '' }]
  expect(filterPublishableBeats(beats, { now: NOW })).toEqual([beat])
  expect(filterPublishableBeats(beats, { now: NOW, includeScheduled: true })).toHaveLength(2)
  expect(isBeatPublishable(untitled).missing).toEqual(['title', 'mood'])
  // The beat carries no artistId, so "ZLT" has to be found through its beatId "ZLT001". The empty
  // set means that nobody is licensed, which differs from leaving the set out.
  const artistsById = new Map([['ZLT', { artistId: 'ZLT', artistName: 'Z' }]])
  expect(isBeatPublishable(beat, { artistsById, licensedArtistIds: new Set() })).toMatchObject({
    missing: ['license'],
    artistId: 'ZLT',
  })
})

test('tells why beats are dropped, for the first ten', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  // Twelve dropped beats make twelve lines: one heading, ten beats and one line for the other two.
  const broken = Array.from({ length: 12 }, () => ({ ...beat, url: '' }))
  expect(filterValidBeats([beat, ...broken])).toEqual([beat])
  const lines = warn.mock.calls.flat()
  expect(lines).toHaveLength(12)
  expect([lines[0], lines[1], lines[11]]).toEqual([
    '[BeatDataUtils] Filtered out 12 beat(s) with missing metadata:',
    '  - Beat "One": missing [url]',
    '  ... and 2 more',
  ])
})

test('genres and moods read the older single fields', () => {
  expect(getBeatGenres({ beatGenres: [], beatGenre: 'Funk' })).toEqual(['Funk'])
  // A list with only a blank in it is not empty, so the older field is not asked, and the blank
  // itself does not count as a genre.
  expect(getBeatGenres({ beatGenres: [' '], beatGenre: 'Funk' })).toEqual([])
  expect(formatBeatMoods(null, '—')).toBe('—')
})

test.each([null, undefined, 'Trap', {}])('%p counts as an empty list', none => {
  const list = none as null
  for (const lists of [
    applyFilters,
    filterPublishableBeats,
    filterValidBeats,
    getUniqueArtists,
    getUniqueGenres,
  ]) {
    expect(lists(list)).toEqual([])
  }
  expect(applySorting(list, 'title')).toEqual([])
  expect(getBpmRange(list)).toEqual({ min: 0, max: 300 })
  // No wanted genres means no restriction, so every beat matches.
  expect(beatMatchesAnyGenre(beat, list)).toBe(true)
})

test('sorts and filters without touching the list', () => {
  const named = (beatId: string, fields: object) => ({ ...beat, beatId, ...fields })
  const beats = [
    named('a', { beatTitle: 'b', beatArtist: 'Zed', beatBpm: 120 }),
    named('b', { beatTitle: 'A', beatArtist: 'amy', beatBpm: 80 }),
    named('c', { beatTitle: 'B', beatArtist: 'Zed', beatBpm: null, beatBPM: 100, beatGenres: ['Funk'] }),
  ]
  const ids = (list: { beatId: string }[]) => list.map(({ beatId }) => beatId).join('')
  // Case does not count: "b" and "B" tie and keep the order in which they came.
  expect(ids(applySorting(beats, 'title'))).toBe('bac')
  // Descending is not the ascending result reversed, which would be "cab": the tied beats a and c
  // still keep their order.
  expect(ids(applySorting(beats, 'title', 'desc'))).toBe('acb')
  // An unknown sort key leaves the order alone.
  expect(ids(applySorting(beats, 'loudness'))).toBe('abc')
  expect(ids(applyFilters(beats, { bpmRange: { min: 90, max: null } }))).toBe('a')
  // Genres widen the choice among themselves, while the artist narrows it: b has a wanted genre
  // but the wrong artist.
  expect(ids(applyFilters(beats, { selectedGenres: ['Funk', 'Trap'], selectedArtists: ['Zed'] }))).toBe('ac')
  expect(getUniqueArtists(beats)).toEqual(['Zed', 'amy'])
  expect([getBpmRange(beats), getBpmRange([])]).toEqual([
    { min: 80, max: 120 },
    { min: 0, max: 300 },
  ])
})
