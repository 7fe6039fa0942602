/*
 * Pins down two rules about artists: which name and ID a new one may have, where null means that
 * nothing is wrong, and to whom a beat is counted.
 */
import { makeInitial, validateArtist } from './artistDraft'
import { countBeats } from './beatsOfArtists'

test.each([
  [{ artistName: ' ', artistId: 'a' }, 'Artist name is required'],
  [{ artistName: 'Nova', artistId: '' }, 'Artist ID is required for new artists'],
  [{ artistName: 'Nova', artistId: 'no/va' }, expect.stringContaining('must contain only')],
  [{ artistName: 'Nova', artistId: 'é' }, expect.stringContaining('must contain only')],
  [{ artistName: 'Nova', artistId: 'a-B_9' }, null],
])('a new artist %j: %s', (fields, reason) => {
  expect(validateArtist(makeInitial(fields), true)).toEqual(reason)
})

test('a beat counts for the artist whom it names, by ID or else by name', () => {
  const artists = [
    { artistId: 'NOV', artistName: ' Nova ' },
    { artistId: 'ZED', artistName: 'Zed', deletedAt: new Date() },
  ]
  // Beat 1 goes to NOV by its ID although it names Zed. Beat 2 finds Nova despite case and blanks,
  // and counts although it is in the trash. Beat 3 finds Zed, and beat 4 finds nobody.
  const beats = [
    { beatId: '1', artistId: 'NOV', beatArtist: 'Zed' },
    { beatId: '2', beatArtist: 'NOVA', deletedAt: new Date() },
    { beatId: '3', beatArtist: 'zed' },
    { beatId: '4', beatArtist: 'nobody' },
  ]
  expect(Object.fromEntries(countBeats(beats, artists))).toEqual({ NOV: 2, ZED: 1 })
})
