/*
 * Runs the content services against the embedded cloud, with a clock that the tests move and a
 * switch that takes the network away. Spies on the cloud's list and get count the requests, which
 * shows whether an answer came from the cloud or from what was kept. The services are shared
 * modules, so the setup clears beats and patterns before each test; other lists and the artists
 * are not cleared there. The last tests check visibility and release dates as plain functions with
 * a fixed time.
 */
import { clock } from '@/platform/clock'
import { embeddedCloud } from '../cloud/embedded'
import { getCloud } from '../cloud/getCloud'
import type { Fields } from '../cloud/types'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { StorageService } from '../storage/StorageService'
import { ArtistService } from './ArtistService'
import { ContentCacheStore } from './ContentCacheStore'
import { FirestoreService } from './FirestoreService'
import { recordOf } from './storedRecords'
import { isNewRelease, isVisibleToViewer, normalizeReleaseDate } from './visibility'

const HOUR_MS = 3_600_000

beforeEach(async () => {
  Logger.disableConsole()
  // Time stands still at noon UTC until a test moves it, which makes ages and timeouts exact.
  // queueMicrotask and setImmediate stay real, so work that waits on them goes on without
  // advancing the timers.
  jest.useFakeTimers({ now: new Date('2026-05-10T12:00:00Z'), doNotFake: ['queueMicrotask', 'setImmediate'] })
  embeddedCloud.weather.isOffline = false
  await StorageService.set('firstStart', Date.parse('2026-05-10'))
  await Promise.all([FirestoreService.clearCache(), FirestoreService.clearPatternsCache()])
})

test('a list comes from the cloud, then from the device, and survives the network', async () => {
  const beats = await FirestoreService.fetchBeatCatalogWithCache()
  expect(beats.length).toBeGreaterThanOrEqual(12)
  // The spy starts after the first fetch, so the second fetch must leave it at zero calls to prove
  // that the list came from the device.
  const list = jest.spyOn(embeddedCloud, 'list')
  expect(await FirestoreService.fetchBeatCatalogWithCache()).toHaveLength(beats.length)
  expect(list).not.toHaveBeenCalled()

  // After 48 hours the kept list is too old to be used unasked. The single call counted below is
  // the failed attempt to renew it, after which the old list is still served.
  jest.setSystemTime(Date.now() + 48 * HOUR_MS)
  embeddedCloud.weather.isOffline = true
  expect(await FirestoreService.fetchBeatCatalogWithCache()).toHaveLength(beats.length)
  expect(list).toHaveBeenCalledTimes(1)
})

test('a change in another tab is told', () => {
  const arrived = jest.fn()
  EventBus.on('CONTENT_ARRIVED', arrived)
  // Browsers send this event only to the other tabs, so the test dispatches it by hand. The end of
  // the key, after "contentChange.", is the collection that listeners are told.
  dispatchEvent(new StorageEvent('storage', { key: '@Lyrivo:contentChange.patterns' }))
  expect(arrived).toHaveBeenCalledWith({ collection: 'patterns' }, expect.anything())
})

test('a list from a time when the clock ran ahead, or that is none, is read anew', async () => {
  const count = (await FirestoreService.fetchPatternsWithCache()).length
  const list = jest.spyOn(embeddedCloud, 'list')
  // Turning the clock back puts the time of the kept list two hours into the future. Such a list
  // must not pass as fresh, or it would stay in use until the clock caught up.
  jest.setSystemTime(Date.now() - 2 * HOUR_MS)
  await FirestoreService.fetchPatternsWithCache()
  expect(list).toHaveBeenCalledTimes(1)

  // The first value is no array, and the second is an array whose entry has no id. Both are stored
  // without error but rejected as a list of records, so the cached answer is empty and the next
  // fetch goes to the cloud.
  for (const kept of [{ a: 1 }, [null]]) {
    await FirestoreService.clearPatternsCache()
    await ContentCacheStore.write('patterns', kept)
    expect(await FirestoreService.getCachedPatterns()).toEqual([])
    expect(await FirestoreService.fetchPatternsWithCache()).toHaveLength(count)
  }
})

test('what another tab has read or cleared counts here as well', async () => {
  const count = (await FirestoreService.fetchPatternsWithCache()).length
  // The clock stands still, so without the extra millisecond this file would carry the same time
  // as the list already held, and the change would go unnoticed.
  await ContentCacheStore.write('patterns', [{ id: 'new' }], Date.now() + 1)
  expect(await FirestoreService.fetchPatternsWithCache()).toEqual([{ id: 'new' }])
  // With the file gone, the list held in memory must not be used either: the full count can only
  // come from the cloud again.
  await ContentCacheStore.remove('patterns')
  expect(await FirestoreService.fetchPatternsWithCache()).toHaveLength(count)
})

test('a field of another kind counts as missing, and a document’s own id counts', async () => {
  // Four cases in one record: the id inside the fields gives way to the document's X, the number 7
  // is no title and is dropped, the object among the genres is dropped while "Funk" stays, and the
  // unknown field "later" passes through.
  const fields = { beatId: 'A001', beatTitle: 7, beatGenres: ['Funk', {}], beatBpm: 90, later: {} }
  jest.spyOn(embeddedCloud, 'list').mockResolvedValue([{ id: 'X', fields }])
  const expected = [{ beatId: 'X', beatGenres: ['Funk'], beatBpm: 90, later: {} }]
  expect(await FirestoreService.fetchBeatCatalog()).toEqual(expected)
  // The same check reaches into nested maps: the title that is an object goes, while the null
  // emoji stays because null is allowed there.
  const states = { lost: { cardTitle: {}, cardCta: 'Play', heroEmoji: null } }
  expect(recordOf('systemMessages', { id: 'm', fields: { id: 'n', states } })).toEqual({
    id: 'm',
    states: { lost: { cardCta: 'Play', heroEmoji: null } },
  })
})

test('fields with older names come in under the new ones', () => {
  const read = (fields: Fields) => recordOf('beats', { id: 'A', fields })
  // Only the older names are present, so 92 and 60000 move to the new ones. In the next case both
  // names are there; the newer value 96 wins and the older field disappears.
  expect(read({ beatBPM: 92, beatEnd: 60_000 })).toEqual({ beatId: 'A', beatBpm: 92, beatEndMs: 60_000 })
  expect(read({ beatBPM: 92, beatBpm: 96 })).toEqual({ beatId: 'A', beatBpm: 96 })
})

test('without network and without anything kept, a list fails and a single record is none', async () => {
  // Each reader has its own way to fail: patterns rejects, a single beat or artist is null, system
  // messages are empty, and the prefetch resolves with a text in place of a count.
  embeddedCloud.weather.isOffline = true
  await expect(FirestoreService.fetchPatternsWithCache()).rejects.toThrow('cannot be reached')
  expect(await FirestoreService.getBeatById('ZLT007')).toBeNull()
  expect(await FirestoreService.fetchSystemMessagesWithCache()).toEqual([])
  expect(await ArtistService.getArtistForBeat('ZLT007')).toBeNull()
  expect((await FirestoreService.prefetchAllContent()).beats).toMatch(/^FAILED: /)
})

test('one request serves all who ask at once; its answer is not kept once the list was cleared', async () => {
  const list = jest.spyOn(embeddedCloud, 'list')
  // Both reads start before the list is cleared, and even the forced one joins the request under
  // way. The callers still get their answer, but it must not refill the cache that was emptied
  // meanwhile.
  const reads = [FirestoreService.fetchPatterns(), FirestoreService.fetchPatternsWithCache(true)]
  await FirestoreService.clearPatternsCache()
  await Promise.all(reads)
  expect(list).toHaveBeenCalledTimes(1)
  expect(await FirestoreService.getCachedPatterns()).toEqual([])
})

test('a slow cloud is given up after five seconds; its answer is kept all the same, and told', async () => {
  // Connecting beforehand leaves only the slow list call to use up the five seconds.
  await getCloud()
  const arrived = jest.fn()
  EventBus.on('CONTENT_ARRIVED', arrived)
  // The real documents are fetched before the spy replaces list, so the late answer has true
  // content.
  const documents = await embeddedCloud.list('patterns')
  const answer = clock.sleep(30_000).then(() => documents)
  const list = jest.spyOn(embeddedCloud, 'list').mockReturnValue(answer)
  const read = FirestoreService.fetchPatterns()
  // The expectation is attached before the clock moves. Otherwise the promise would reject during
  // the advance with nobody handling it.
  const outcome = expect(read).rejects.toThrow('fetchPatterns timed out after 5000ms')
  await jest.advanceTimersByTimeAsync(5000)
  await outcome
  expect(arrived).not.toHaveBeenCalled()

  // The clock now stands 65 seconds after the start, well past the answer at 30. The late list has
  // been stored and announced, so the fetch below needs no second request.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(arrived).toHaveBeenCalledWith({ collection: 'patterns' }, expect.anything())
  expect(await FirestoreService.fetchPatternsWithCache()).toHaveLength(documents.length)
  expect(list).toHaveBeenCalledTimes(1)
})

test('artists are read once, also when they are asked for twice at once', async () => {
  const get = jest.spyOn(embeddedCloud, 'get')
  const [first, second] = await Promise.all(['ZLT007', 'ZLT001'].map(ArtistService.getArtistForBeat))
  expect(first?.artistName).toBe('Zaltor Beats')
  // Both ids begin with ZLT, so they share one artist: the very same object comes back, from a
  // single get.
  expect(second).toBe(first)
  expect(get).toHaveBeenCalledTimes(1)
  expect(ArtistService.getCachedArtistImageForBeat('ZLT007')).toMatch(/^data:image/)
})

test('an artist whom the cloud does not have is asked for again after a while, after a failure at once', async () => {
  const get = jest.spyOn(embeddedCloud, 'get')
  const ask = () => ArtistService.getArtistForBeat('QQQ001')
  embeddedCloud.weather.isOffline = true
  await ask()
  expect(ArtistService.isAnswered('QQQ001')).toBe(false)
  embeddedCloud.weather.isOffline = false
  // The first of these two asks the cloud again, because a failure is not remembered. The second
  // uses the remembered "no such artist", so together with the failed attempt there are two calls.
  for (const artist of [await ask(), await ask()]) expect(artist).toBeNull()
  expect(ArtistService.isAnswered('QQQ001')).toBe(true)
  expect(get).toHaveBeenCalledTimes(2)
  jest.setSystemTime(Date.now() + HOUR_MS)
  await ask()
  expect(get).toHaveBeenCalledTimes(3)
})

test('a beat’s artist is the one that its record names, and otherwise the one its id begins with', async () => {
  // The first beat names an artist that exists, so NVO wins over the prefix ZLT. The second names
  // one that the cloud does not have and falls back to its prefix.
  const records = [
    { beatId: 'ZLT007', artistId: 'NVO' },
    { beatId: 'ZLT008', artistId: 'GONE' },
  ]
  ArtistService.setCatalogue(new Map(records.map(beat => [beat.beatId, beat])))
  expect((await ArtistService.getArtistForBeat('ZLT007'))?.artistId).toBe('NVO')
  expect((await ArtistService.getArtistForBeat('ZLT008'))?.artistId).toBe('ZLT')
})

test('a beat that has moved to another artist does not show the old one, also when the new one is late', async () => {
  const artistOf = () => ArtistService.getCachedArtistForBeat('ZLT001')?.artistId
  await ArtistService.getArtistForBeat('ZLT001')
  expect(artistOf()).toBe('ZLT')
  // The catalogue now names SLA for a beat whose artist ZLT is already known. The old artist must
  // vanish at once, and with the network gone the beat stays without one and counts as unread.
  ArtistService.setCatalogue(new Map([['ZLT001', { beatId: 'ZLT001', artistId: 'SLA' }]]))
  expect(artistOf()).toBeUndefined()
  embeddedCloud.weather.isOffline = true
  expect(await ArtistService.getArtistForBeat('ZLT001')).toBeNull()
  expect(ArtistService.isUnread('ZLT001')).toBe(true)
})

/**
 * Version, schema limit and time are passed in, so the outcome does not depend on the clock.
 */
const player = {
  isDev: false,
  appVersion: '1.3.9',
  maxKnownSchemaVersion: 2,
  now: new Date('2026-05-10T12:00:00Z'),
}

// The two flags say whether a player and a developer see the item. Developers see private items,
// but nothing deleted, too new or not yet released. Version 1.10 is above 1.3.9 because 10 is
// compared with 3 as a number; compared as text it would come first. The release in the last row
// is 60 seconds ahead.
test.each([
  ['a public item', { publicList: true }, true, true],
  ['a private one', { publicList: false, ownerId: 'system' }, false, true],
  ['one in the trash', { publicList: true, deletedAt: '2026-01-01' }, false, false],
  ['a newer schema', { publicList: true, schemaVersion: 3 }, false, false],
  ['a newer app', { publicList: true, minAppVersion: '1.10' }, false, false],
  ['a beta of a version that is there', { publicList: true, minAppVersion: '1.3.9-beta' }, true, true],
  [
    'tomorrow',
    { publicList: true, releaseDate: { seconds: player.now.getTime() / 1000 + 60 } },
    false,
    false,
  ],
])('%s', (_, item, forPlayers, forDevelopers) => {
  expect(isVisibleToViewer(item, player)).toBe(forPlayers)
  expect(isVisibleToViewer(item, { ...player, isDev: true })).toBe(forDevelopers)
})

test('a release is new for three days, in whatever form its date comes', () => {
  const { now } = player
  // This release is one second short of 72 hours old and still new. At exactly 72 hours, in the
  // next line, it no longer is.
  expect(isNewRelease('2026-05-07T12:00:01Z', now)).toBe(true)
  expect(isNewRelease('2026-05-07T12:00:00Z', now)).toBe(false)
  expect(isNewRelease(now.getTime(), now)).toBe(false)
  expect(normalizeReleaseDate({ toDate: () => now })).toBe(now)
  expect(normalizeReleaseDate('soon')).toBeNull()
})
