/*
 * Checks the pure functions behind the beat form: proposing an id, splitting tags, opening older
 * records, naming missing parts and validating. Most cases go through makeInitial, so a partial
 * record is enough to describe a draft.
 */
import type { ArtistRecord } from '@/core'
import { makeInitial, missingParts, nextBeatIdForArtist, parseBeatTypes, validateBeat } from './beatForm'

// In the first row 007 and abc012 count, as case is ignored; 12x is not all digits and XABC099 has
// another prefix. The highest is 12, so 013 follows. Padding never shortens, hence ABC1000, and
// the dot in A.B is no wildcard.
test.each([
  ['ABC', ['ABC007', 'abc012', 'ABC12x', 'XABC099'], 'ABC013'],
  ['ABC', ['ABC999'], 'ABC1000'],
  ['A.B', ['AXB001'], 'A.B001'],
  ['', ['001'], ''],
])('the next beat of %s after %j is %s', (artistId, taken, next) => {
  expect(
    nextBeatIdForArtist(
      artistId,
      taken.map(beatId => ({ beatId })),
    ),
  ).toBe(next)
})

test('a tag counts once, as it was written first', () => {
  expect(parseBeatTypes('Lo-fi, lo-fi , , Boom bap')).toEqual(['Lo-fi', 'Boom bap'])
})

test('an older record opens with its tempo, end, genre and mood', () => {
  const older = { beatBPM: 92, beatEnd: 90_000, beatGenres: [], beatGenre: 'Trap', beatMood: 'Dark' }
  expect(makeInitial(older)).toMatchObject({
    beatBpm: 92,
    beatEndMs: 90_000,
    beatGenres: ['Trap'],
    beatMoods: ['Dark'],
  })
})

// A drop at 0 is present, not missing. The address "a" names no kind of file and passes, while the
// encoded One.WAV is known to be audio other than MP3.
test.each([
  [{}, ['Artist', 'MP3 URL', 'Title', 'Release Date', 'Genre', 'Mood', 'BPM', 'Beat Drop', 'End']],
  [
    {
      artistId: 'A',
      beatTitle: 'One',
      beatGenres: ['Trap'],
      beatDropMs: 0,
      beatEndMs: 9,
      beatBpm: 90,
      url: 'a',
    },
    ['Release Date', 'Mood'],
  ],
  [
    {
      artistId: 'A',
      beatTitle: 'One',
      beatGenres: ['Trap'],
      beatMoods: ['Dark'],
      releaseDate: 1,
      beatDropMs: 0,
      beatEndMs: 9,
      beatBpm: 90,
      url: 'host/o/beats%2FOne.WAV?alt=media',
    },
    ['MP3 URL (players can only get MP3s)'],
  ],
])('players wait for what %j lacks', (beat, parts) => expect(missingParts(makeInitial(beat))).toEqual(parts))

test('the first thing that is missing or wrong is named', () => {
  // This artist is in the trash and is still accepted, because validateBeat compares ids only.
  const artists = [{ artistId: 'NVO', artistName: 'Nova', deletedAt: 1 }] as unknown as ArtistRecord[]
  const whole = {
    ...makeInitial({ beatId: 'NVO001', beatTitle: 'Title', artistId: 'NVO', url: 'https://host/a.mp3' }),
    beatDropMs: 0,
    beatEndMs: 1,
  }
  const problem = (changes: Partial<typeof whole>, isCreate = true) =>
    validateBeat({ ...whole, ...changes }, isCreate, artists)
  expect(problem({})).toBeNull()
  expect(validateBeat(makeInitial(null), true, artists)).toBe('Beat title is required')
  expect(problem({ beatId: '' })).toMatch('ID is required')
  expect(problem({ beatId: 'NVO/001' })).toMatch('only letters')
  // The form of an id is checked for new beats only, so a stored one with a slash can still be
  // saved.
  expect(problem({ beatId: 'NVO/001' }, false)).toBeNull()
  expect(problem({ artistId: 'XYZ' })).toBe('Artist "XYZ" not found in artist list')
  expect(problem({ url: ' ' })).toBe('MP3 URL is required')
  // Drop and end are both 1 here: an equal end is refused too.
  expect(problem({ beatDropMs: 1 })).toMatch('End (ms) must be greater')
})
