/*
 * Checks how records with differing field names and units become one form, and how long a result
 * is kept. The table covers single records; the tests after it cover the cache and the catalogue.
 */
import { MetadataService } from './MetadataService'
import type { Track } from './types'

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation()
  // Empties the kept records only: a catalogue set in one test stays for those that follow.
  MetadataService.clearCache()
})

// Only the listed fields are compared. A tempo of 0 counts as missing, so '120.5' is taken and
// rounded to 121.
test.each<[Track | null, object]>([
  [null, { id: null, title: 'Unknown Title', bpm: null }],
  [
    { title: ' Sync Beat ', bpm: 100 },
    { title: 'Sync Beat', artist: 'Unknown Artist', bpm: 100 },
  ],
  [{ beatBpm: 0, tempo: '120.5' }, { bpm: 121 }],
  [{ beatBpm: 501 }, { bpm: null }],
  [
    { beatDropMs: 12, beatEndMs: 150 },
    { beatDropMs: 12_000, durationMs: 150_000 },
  ],
  // Music that starts right away, not after 26 seconds.
  [{ beatDropMs: 26, beatEndMs: 150_000 }, { beatDropMs: 26 }],
  [
    { beatDropMs: -1, duration: 'soon' },
    { beatDropMs: null, durationMs: null },
  ],
])('%j is read as %j', (track, expected) => {
  expect(MetadataService.getMetadata(track)).toMatchObject(expected)
})

test('the first record of a beat is kept until it is removed', () => {
  MetadataService.getMetadata({ beatId: 'A', bpm: 90 })
  expect(MetadataService.getMetadata({ beatId: 'A', bpm: 95 }).bpm).toBe(90)
  MetadataService.removeFromCache('A')
  expect(MetadataService.getMetadata({ beatId: 'A', bpm: 95 }).bpm).toBe(95)
})

test('a beat that was queued before its timing was corrected takes the new one', () => {
  const queued = { beatId: 'A', uri: 'a.mp3', beatBpm: 90, beatDropMs: 5000, beatEndMs: 60_000 }
  MetadataService.getMetadata(queued)
  const corrected = { beatId: 'A', beatBPM: 92, beatDropMs: 5200, beatEnd: 60_000 }
  MetadataService.setCatalogue(new Map([['A', corrected]]))
  // Tempo and drop come from the catalogue, while the address stays that of the queued track.
  expect(MetadataService.getMetadata(queued)).toMatchObject({ bpm: 92, beatDropMs: 5200, uri: 'a.mp3' })
})
