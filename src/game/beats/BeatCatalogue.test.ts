/*
 * Runs the one shared BeatCatalogue against a mocked Firestore fetch, a mocked cloud and a fake
 * clock. What one test loads is still in the catalogue for the next, so the order counts: the
 * first test expects nothing to have been read yet. The clock stays fake after the first test, and
 * the later ones advance it to let waiting promises settle.
 */
import { type BeatRecord, EventBus, FirestoreService, getCloud, Logger } from '@/core'
import { BUNDLED_BEAT_METADATA, FALLBACK_BEAT_CATALOG } from '@/playback'
import { BeatCatalogue } from './BeatCatalogue'

const beat = (beatId: string, fields = {}) => ({
  ...FALLBACK_BEAT_CATALOG[0],
  beatId,
  releaseDate: '2026-05-10',
  ...fields,
})

test('players get what is out and not in the trash; without a catalogue, what the app brings along', async () => {
  Logger.disableConsole()
  jest.spyOn(console, 'warn').mockImplementation()
  // Lies between the release dates used below: the 10th is out, the 12th is not.
  jest.useFakeTimers({ now: new Date('2026-05-11') })
  const fetch = jest
    .spyOn(FirestoreService, 'fetchBeatCatalogWithCache')
    .mockRejectedValueOnce(new Error('away'))
  expect(await BeatCatalogue.load()).toMatchObject({
    error: 'away',
    published: [],
    beats: FALLBACK_BEAT_CATALOG,
  })

  const [now, trashed] = [beat('NOW001'), beat('OLD001', { deletedAt: { seconds: 1 } })]
  const tomorrow = beat('TOM001', { releaseDate: '2026-05-12' })
  const [builtIn] = BUNDLED_BEAT_METADATA
  // Without a tempo the record cannot be played, so the bundled beat with the same id wins in
  // `find`, and the record is not published.
  const incomplete = { ...beat(builtIn?.beatId ?? ''), beatBpm: null }
  fetch.mockResolvedValue([now, trashed, incomplete, tomorrow])
  const { published } = await BeatCatalogue.load()
  expect(published).toEqual([now])
  // The very same array, not merely an equal one: lists that compare by identity then have nothing
  // to draw.
  expect((await BeatCatalogue.load()).published).toBe(published)
  expect(BeatCatalogue.find('OLD001')).toBe(trashed)
  expect(BeatCatalogue.find(builtIn?.beatId)).toBe(builtIn)

  // The fetch still answers with the same records, so only the date has changed; each load filters
  // by it anew.
  jest.setSystemTime(new Date('2026-05-12'))
  expect((await BeatCatalogue.load()).beats).toEqual([now, tomorrow])
})

test('a change that arrives while the list is being read is read as well', async () => {
  const [old, changed] = [beat('NEW001', { beatTitle: 'Old' }), beat('NEW001', { beatTitle: 'New' })]
  let answer = (_: BeatRecord[]) => {}
  jest
    .spyOn(FirestoreService, 'fetchBeatCatalogWithCache')
    .mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
    .mockResolvedValue([changed])
  const first = BeatCatalogue.load()
  // Sent while the first read is pending. A plain `load` would only hand back that read with its
  // old answer, so the catalogue has to wait for it and then read once more.
  EventBus.emit('CONTENT_ARRIVED', { collection: 'beats' })
  answer([old])
  await first
  await jest.advanceTimersByTimeAsync(100)
  expect(BeatCatalogue.getState().published).toEqual([changed])
})

test('an artist has one name, whatever their beats still say; it arrives after the list, and then the picture', async () => {
  const [old, other] = [beat('MIK001', { beatArtist: 'Mika' }), beat('NON001', { beatArtist: 'Nobody' })]
  jest.spyOn(FirestoreService, 'fetchBeatCatalogWithCache').mockResolvedValue([old, other])
  const names: Record<string, string> = { MIK: 'Mika Blue' }
  const pictures: string[] = []
  // Notes each picture that is asked for and then fails, which must not disturb the names.
  HTMLImageElement.prototype.decode = async function () {
    pictures.push(this.src)
    throw new Error('away')
  }
  jest.spyOn(await getCloud(), 'get').mockImplementation(async (_, id) => {
    const fields = { artistName: names[id], artistImageURL: `https://host/${id}.webp` }
    // Looks the name up at the time of the call, so changing `names` later changes the answer.
    // "NON" has no entry, and its beat keeps "Nobody".
    return names[id] ? { id, fields } : null
  })
  const artists = () => BeatCatalogue.getState().published.map(({ beatArtist }) => beatArtist)

  await BeatCatalogue.load()
  expect(artists()).toEqual(['Mika', 'Nobody'])
  BeatCatalogue.nameArtists()
  await jest.advanceTimersByTimeAsync(100)
  expect(artists()).toEqual(['Mika Blue', 'Nobody'])
  expect(BeatCatalogue.find('MIK001')?.beatArtist).toBe('Mika Blue')

  names.MIK = 'Mika Green'
  // The copy has equal fields but is another object, which is enough for the catalogue to take the
  // list as changed and have the artists read again.
  jest.spyOn(FirestoreService, 'fetchBeatCatalogWithCache').mockResolvedValue([{ ...old }, other])
  await BeatCatalogue.load()
  // The former name stays until `nameArtists` has brought the new one.
  expect(artists()).toEqual(['Mika Blue', 'Nobody'])
  BeatCatalogue.nameArtists()
  await jest.advanceTimersByTimeAsync(100)
  expect(artists()).toEqual(['Mika Green', 'Nobody'])
  // Asked for once in spite of two rounds and a failure, as the address is the same.
  expect(pictures).toEqual(['https://host/MIK.webp'])
})
