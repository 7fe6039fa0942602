/*
 * Runs the audited writes and their reverts against the cloud that `getCloud` gives, and checks
 * both the stored documents and the log entries. Failures are staged by spying on that cloud's
 * `transact`, `list` or `commit`: lost answers, slow reads, a dropped connection. The log is
 * emptied before each test but the artists are not, so the tests use artist ids of their own.
 */
import { CloudRefusal, CloudTime, DELETE_FIELD, type Fields, getCloud, Logger, SERVER_TIME } from '@/core'
import { documents } from '@/platform/documents'
import { AuditContext } from './AuditContext'
import type { AuditLogEntry } from './auditEntry'
import { AUDIT_LOG_COLLECTION } from './auditedWrite'
import { FirestoreService } from './FirestoreService'
import { RETIRED_BEATS_COLLECTION } from './resourceTypes'
import { revertAuditEntry, revertBySessionId } from './revert'

/**
 * Sorted by id, and the tests rely on that being the order of writing: they take entries by
 * position.
 */
const log = async (sessionId?: string) => {
  const cloud = await getCloud()
  const found = await cloud.list(AUDIT_LOG_COLLECTION, sessionId ? { where: { sessionId } } : {})
  return found
    .map(({ id, fields }) => ({ ...fields, id }) as AuditLogEntry)
    .sort((a, b) => (a.id < b.id ? -1 : 1))
}
/**
 * Null means that there is no such document, which differs from one without fields.
 */
const artist = async (id: string) => (await (await getCloud()).get('artists', id))?.fields ?? null

beforeEach(async () => {
  Logger.disableConsole()
  AuditContext.setActor({ uid: 'owner', email: 'owner@x', role: 'owner' })
  const entries = [...(await documents.readGroup(AUDIT_LOG_COLLECTION)).keys()]
  await documents.replace(new Map(entries.map(key => [key, null])))
})
afterEach(() => jest.useRealTimers())

test('each kind of change leaves an entry that says what it was', async () => {
  const sessionId = 'one'
  const { importArtist, softDeleteArtist, restoreArtist, deleteArtist } = FirestoreService
  const data = { artistId: 'NEW', artistName: 'Nova', links: { web: 'a' }, createdAt: SERVER_TIME }
  await importArtist(data, { sessionId })
  // A merge goes into nested maps, so `links` keeps `web` and gains `mail`, while the delete
  // marker takes `artistName` out.
  await importArtist({ artistId: 'NEW', links: { mail: 'b' }, artistName: DELETE_FIELD }, { sessionId })
  expect(await artist('NEW')).toMatchObject({ links: { web: 'a', mail: 'b' } })
  await softDeleteArtist('NEW', { sessionId })
  await restoreArtist('NEW', { sessionId })
  await deleteArtist('NEW', { sessionId })
  const entries = await log(sessionId)
  // The update is still called Nova, because the name is looked up in the state before when the
  // state after has none. From then on neither state has a name, and the id stands in its place.
  expect(entries.map(({ action, resourceName }) => [action, resourceName])).toEqual([
    ['artist.create', 'Nova'],
    ['artist.update', 'Nova'],
    ['artist.softDelete', 'NEW'],
    ['artist.restore', 'NEW'],
    ['artist.hardDelete', 'NEW'],
  ])
  // The diff speaks of top-level fields only: a new key inside `links` makes `links` changed, not
  // added.
  expect(entries[1]).toMatchObject({
    actorEmail: 'owner@x',
    after: { links: { web: 'a', mail: 'b' } },
    diff: { added: [], removed: ['artistName'], changed: ['links'] },
  })

  await expect(softDeleteArtist('NEW')).rejects.toThrow('does not exist any more')
  // Undoing all five steps, the creation among them, must leave no document at all.
  expect(await revertBySessionId(sessionId)).toMatchObject({ reverted: 5, failures: [] })
  expect(await artist('NEW')).toBeNull()
})

/** The same numbers in every run. */
function random(seed: number) {
  // The product stays below 2^53, so the arithmetic is exact. Seed 7 gives 7 * 48271 = 337897 as
  // the first state, and `next(2)` would then return 1. A seed of 0 would stay 0 for ever.
  let state = seed
  return (below: number) => {
    state = (state * 48271) % 2147483647
    return state % below
  }
}

test('a thousand random histories: each version comes back exactly', async () => {
  const { importArtist, softDeleteArtist, restoreArtist, deleteArtist } = FirestoreService
  const next = random(7)
  // Built anew at every call, so the numbers for values that are not chosen are drawn too. Adding
  // or moving an entry changes every history after it, and the `next(8)` below must match the
  // length.
  const values = (): unknown[] => [
    next(9),
    'text',
    null,
    true,
    [1, { word: 'a', familyId: next(3) }],
    { deep: { a: next(4) }, list: [] },
    {},
    DELETE_FIELD,
  ]
  // A time field may also hold plain text, which has to come back as text and not as a moment.
  const moment = () =>
    [CloudTime.fromMs(next(2_000_000_000)), SERVER_TIME, DELETE_FIELD, '2026-05-01'][next(4)]
  const change = async (id: string) => {
    const exists = (await artist(id)) !== null
    const data: Fields = { artistId: id, releaseDate: moment() }
    // The name with a dot checks that it is taken as one field and not as a path into a map.
    for (const name of ['a', 'b', 'dotted.name']) if (next(2)) data[name] = values()[next(8)]
    const writes = [
      () => importArtist(data),
      () => importArtist(data),
      softDeleteArtist,
      restoreArtist,
      deleteArtist,
    ]
    // A document that does not exist can only be imported, as trashing a missing one is refused.
    // The import stands twice in the list, which gives it two chances in five.
    await writes[exists ? next(writes.length) : 0]?.(id)
  }
  for (let history = 0; history < 1000; history++) {
    const id = `H${history}`
    // Starts with null for the time before the first step, so `versions[n]` is what stood before
    // the write of `entries[n]`. With a pick of 1, reverting the second entry must bring back the
    // state after the first step, although a third step has followed.
    const versions: (Fields | null)[] = [null]
    for (let step = 0; step < 3; step++) {
      await change(id)
      versions.push(await artist(id))
    }
    const entries = (await log()).filter(({ resourceId }) => resourceId === id)
    const pick = next(3)
    const entry = entries[pick] as AuditLogEntry
    await revertAuditEntry(entry)
    expect(await artist(id)).toEqual(versions[pick])
    // Drops the entries of this history and of its revert, so the log does not grow over the
    // thousand rounds.
    await documents.replace(
      new Map([...(await documents.readGroup(AUDIT_LOG_COLLECTION)).keys()].map(key => [key, null])),
    )
  }
})

test('nothing is written unless it is known what stood there before', async () => {
  const cloud = await getCloud()
  // The transaction itself runs, but the read it hands to the work fails, so the state before
  // stays unknown.
  jest
    .spyOn(cloud, 'transact')
    .mockImplementation(work => work(() => Promise.reject(new Error('offline'))).then())
  await expect(FirestoreService.softDeleteBeat('A001')).rejects.toThrow('Nothing was changed')
})

test('a write without an answer is called neither saved nor lost; one that arrived after all is saved once', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate'] })
  const cloud = await getCloud()
  // Bound before the spy is set; otherwise the mocks below would call themselves.
  const transact = cloud.transact.bind(cloud)
  const spy = jest.spyOn(cloud, 'transact')
  spy.mockImplementation(async work => {
    await transact(work)
    await new Promise(() => {}) // the answer never comes
  })
  const save = (fields: Fields) => FirestoreService.importArtist({ artistId: 'LOST', ...fields })
  // The expectation is attached before the clock moves, so the rejection has a handler when it
  // comes.
  const outcome = expect(save({ a: 1 })).rejects.toThrow('Not confirmed')
  await jest.advanceTimersByTimeAsync(11_000)
  await outcome

  // The answer is due after 12 seconds. At 11 the save has reported itself unconfirmed but is
  // still pending; at 13 it has resolved.
  const late = new Promise<void>(resolve => setTimeout(resolve, 12_000))
  spy.mockImplementation(work => transact(work).then(() => late))
  const onUnconfirmed = jest.fn()
  const patient = FirestoreService.importArtist({ artistId: 'LATE' }, { onUnconfirmed })
  await jest.advanceTimersByTimeAsync(11_000)
  expect(onUnconfirmed).toHaveBeenCalledTimes(1)
  await jest.advanceTimersByTimeAsync(2000)
  await patient

  // The refusal arrives after the write has gone through, and the save must still count as done.
  spy.mockImplementation(async work => {
    await transact(work)
    throw new CloudRefusal('denied', 'The log knows this entry') // the browser has sent it twice
  })
  await FirestoreService.importArtist({ artistId: 'TWICE' })

  spy.mockImplementation(async work => {
    await transact(work)
    await transact(work) // the client tries again
  })
  await save({ b: 2 })
  // One entry per save, even where the write ran twice. The first save was reported as not
  // confirmed but had arrived, which is why the last entry still holds `a: 1`.
  expect((await log()).map(({ after }) => after)).toEqual([
    { artistId: 'LOST', a: 1 },
    { artistId: 'LATE' },
    { artistId: 'TWICE' },
    { artistId: 'LOST', a: 1, b: 2 },
  ])
})

test('a save that was given up writes nothing when the cloud answers at last', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate'] })
  const cloud = await getCloud()
  const transact = cloud.transact.bind(cloud)
  let late: Promise<unknown> = Promise.resolve()
  jest.spyOn(cloud, 'transact').mockImplementation(work => {
    // Only the read is slow: the save gives up within 11 seconds, the read answers after 15, and
    // the clock is then moved on to 21.
    const running = transact(get =>
      work(async (...document) => {
        await new Promise(resolve => setTimeout(resolve, 15_000))
        return get(...document)
      }),
    )
    // Kept so that the test can wait for the abandoned transaction to end before it looks; the
    // catch stops its rejection from failing the test.
    late = running.catch(() => {})
    return running
  })
  const outcome = expect(FirestoreService.importArtist({ artistId: 'SLOW' })).rejects.toThrow(
    'Nothing was changed',
  )
  await jest.advanceTimersByTimeAsync(11_000)
  await outcome
  await jest.advanceTimersByTimeAsync(10_000)
  await late
  expect([await artist('SLOW'), await log()]).toEqual([null, []])
})

test('a record that could not be changed or trashed afterwards is not saved', async () => {
  const save = (length: number) =>
    FirestoreService.importArtist({ artistId: 'BIG', artistImageURL: `data:${'A'.repeat(length)}` })
  await save(400_000)
  await expect(save(600_000)).rejects.toThrow('too large')
  await FirestoreService.softDeleteArtist('BIG')
  // The refused save has left the earlier image in place: 400,000 letters and the five characters
  // of `data:`.
  expect((await artist('BIG'))?.artistImageURL).toHaveLength(400_005)
})

test('a new document takes no id that is in use', async () => {
  const add = () =>
    FirestoreService.saveAdminUser('partner', { role: 'partner' }, { merge: false, mustBeNew: true })
  // The very first call is refused, so this test needs a `partner` document that is there before
  // it starts.
  await expect(add()).rejects.toMatchObject({ reason: 'exists' })
})

test('a session is taken back as far as it can be; an owner stays owner', async () => {
  const cloud = await getCloud()
  await cloud.signIn('owner@lyrivo.example', 'owner')
  // Committed directly, without an audit entry, so that the session holds just the two saves
  // below.
  await cloud.commit([{ kind: 'set', collection: 'adminUsers', id: 'owner', fields: { role: 'owner' } }])
  const sessionId = 'two'
  await FirestoreService.saveAdminUser('owner', { note: 1 }, { sessionId })
  await FirestoreService.saveAdminUser('guest', { role: 'partner' }, { sessionId })
  const [entry] = await log(sessionId)
  // An entry altered so that taking it back would lower the owner to partner.
  const lowered = { ...entry, before: { role: 'partner' } } as AuditLogEntry
  await expect(revertAuditEntry(lowered)).rejects.toThrow('no right')
  // The spy calls through until it is given a value, so `log` in the argument still reads the real
  // entries.
  jest.spyOn(cloud, 'list').mockResolvedValue(
    (await log(sessionId)).map(({ id, ...fields }) => ({
      id,
      fields: { ...fields, before: fields.resourceId === 'owner' ? { role: 'partner' } : fields.before },
    })),
  )
  // The refused entry is reported as a failure and does not keep the guest's creation from being
  // undone.
  expect(await revertBySessionId(sessionId)).toMatchObject({ reverted: 1, failures: [expect.any(String)] })
  expect(await cloud.get('adminUsers', 'guest')).toBeNull()
})

test('an entry without a readable time counts as the oldest of its session', async () => {
  const sessionId = 'untimed'
  for (const artistName of ['Nova', 'Nora', 'Nola']) {
    await FirestoreService.importArtist({ artistId: 'AGE', artistName }, { sessionId })
  }
  const cloud = await getCloud()
  const [first, ...later] = await cloud.list(AUDIT_LOG_COLLECTION, { where: { sessionId } })
  // This is the creation, and it must be undone last. Were it taken earlier, undoing a later
  // rename would put the artist back.
  const untimed = { id: 'zz', fields: { ...first?.fields, timestamp: 'then' } }
  jest.spyOn(cloud, 'list').mockResolvedValue([untimed, ...later])
  expect(await revertBySessionId(sessionId)).toMatchObject({ reverted: 3, failures: [] })
  expect(await artist('AGE')).toBeNull()
})

test('what a session has taken back can be taken back too, and a run without a connection goes on where it stopped', async () => {
  const sessionId = 'three'
  const { importArtist } = FirestoreService
  for (const artistId of ['ONE', 'TWO', 'SIX']) await importArtist({ artistId, v: 1 }, { sessionId })
  const cloud = await getCloud()
  const transact = cloud.transact.bind(cloud)
  let calls = 0
  const spy = jest.spyOn(cloud, 'transact')
  // The first transaction goes through and every later one fails as if offline.
  spy.mockImplementation(work => (++calls > 1 ? Promise.reject(new Error('offline')) : transact(work)))
  // A lost connection is no failure of an entry: the run stops at once, without trying the third,
  // and hands back the two it has not done.
  expect(await revertBySessionId(sessionId)).toMatchObject({ reverted: 1, failures: [], left: { length: 2 } })
  expect(calls).toBe(2)
  spy.mockRestore()
  // SIX was taken back in the first run. The second run must pass over it, or this new save would
  // be lost.
  await importArtist({ artistId: 'SIX', v: 2 })
  const rest = await revertBySessionId(sessionId)
  expect(rest).toMatchObject({ reverted: 2, left: [] })
  expect(await Promise.all(['ONE', 'TWO', 'SIX'].map(artist))).toEqual([
    null,
    null,
    { artistId: 'SIX', v: 2 },
  ])

  // The second run is a session itself, so undoing it brings ONE back as it was.
  await revertBySessionId(rest.newSessionId)
  expect(await artist('ONE')).toEqual({ artistId: 'ONE', v: 1 })
})

test('what was restored meanwhile outlives a deletion', async () => {
  await FirestoreService.importArtist({ artistId: 'BACK', artistName: 'Nova' })
  // Judges the document as stored at the time of the deletion; false rejects it with the reason
  // `changed`.
  const mustStillBe = (stored: Fields | null) => stored?.deletedAt !== undefined
  await expect(FirestoreService.deleteArtist('BACK', { mustStillBe })).rejects.toMatchObject({
    reason: 'changed',
  })
  await FirestoreService.softDeleteArtist('BACK')
  await FirestoreService.deleteArtist('BACK', { mustStillBe })
  expect(await artist('BACK')).toBeNull()
})

test('a beat that is deleted for good leaves its id behind, so that no other gets it', async () => {
  await FirestoreService.importBeat({ beatId: 'NVO099', beatTitle: 'Gone' })
  await FirestoreService.deleteBeat('NVO099')
  const retired = await (await getCloud()).list(RETIRED_BEATS_COLLECTION)
  expect(retired.map(({ id }) => id)).toEqual(['NVO099'])
})

test('a new field reaches the beats that lack it, as many at a time as the cloud takes', async () => {
  const cloud = await getCloud()
  // Of 1200 beats, 100 hold null and 100 have the older name, which leaves 1000 to change,
  // beginning with B200.
  const beats = Array.from({ length: 1200 }, (_, index) => ({ id: `B${index}`, fields: {} as Fields }))
  for (const beat of beats.slice(0, 100)) beat.fields = { beatBpm: null }
  for (const beat of beats.slice(100, 200)) beat.fields = { beatBPM: 92 } // its older name
  jest.spyOn(cloud, 'list').mockResolvedValue(beats)
  // Nothing is really written, so the second call finds the same 1200 beats again.
  const commit = jest.spyOn(cloud, 'commit').mockResolvedValue()
  const { addFieldToAllBeats } = FirestoreService
  expect(await addFieldToAllBeats('beatBpm', 90)).toEqual({ success: 1000, skipped: 200 })
  expect(commit.mock.calls.map(([writes]) => writes.length)).toEqual([500, 500])
  expect(commit.mock.calls[0]?.[0][0]).toMatchObject({ kind: 'update', id: 'B200', fields: { beatBpm: 90 } })
  expect(await addFieldToAllBeats('beatBpm', 90, { overwrite: true })).toEqual({ success: 1200, skipped: 0 })
})
