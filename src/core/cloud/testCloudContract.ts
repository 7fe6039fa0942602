/*
 * Registers Jest tests that a backend has to pass, with `connect` supplying the cloud under test.
 * Documents and accounts are tested by separate functions, so a caller can run either alone. The
 * document tests share one collection and delete what they wrote at the end, because the first of
 * them expects to list nothing but its own document. A test that fails halfway can therefore leave
 * documents that make a later run fail too.
 */
import { type Cloud, CloudTime, type CloudUser, DELETE_FIELD, type Fields, SERVER_TIME } from './types'

// What every backend must do, whoever provides it.

export function testDocuments(connect: () => Promise<Cloud>) {
  const collection = 'announcements'

  test('documents are written together, merged, listed and deleted', async () => {
    const cloud = await connect()
    const time = new CloudTime(1_700_000_000, 5_000_000)
    await cloud.commit([
      { kind: 'set', collection, id: 'one', fields: { title: 'One', tags: ['a'], releaseDate: time } },
      { kind: 'set', collection, id: 'two', fields: { title: 'Two', updatedAt: SERVER_TIME } },
    ])
    // The merge takes `title` away and adds `priority`, while `tags` and `releaseDate` stay
    // untouched.
    await cloud.commit([
      { kind: 'set', collection, id: 'one', fields: { title: DELETE_FIELD, priority: 1 }, merge: true },
    ])
    expect(await cloud.get(collection, 'one')).toEqual({
      id: 'one',
      fields: { tags: ['a'], releaseDate: time, priority: 1 },
    })
    const two = await cloud.get(collection, 'two')
    expect(two?.fields.updatedAt).toBeInstanceOf(CloudTime)

    await cloud.commit([{ kind: 'delete', collection, id: 'two' }])
    expect(await cloud.get(collection, 'two')).toBeNull()
    expect((await cloud.list(collection)).map(({ id }) => id)).toEqual(['one'])
    await cloud.commit([{ kind: 'delete', collection, id: 'one' }])
  })

  test('a merge changes single fields of a map, and two writes at once both count', async () => {
    const cloud = await connect()
    const change = (fields: Fields) =>
      cloud.commit([{ kind: 'set', collection, id: 'three', fields, merge: true }])
    await change({ action: { label: 'Play', route: 'PlayMenu' }, empty: {}, left: undefined })
    // Run together, neither merge may overwrite the other's result. `route` goes and `label`
    // stays, which shows that the map is merged by its keys; the undefined `left` is never stored.
    await Promise.all([change({ action: { route: DELETE_FIELD, at: SERVER_TIME } }), change({ priority: 2 })])
    expect((await cloud.get(collection, 'three'))?.fields).toEqual({
      action: { label: 'Play', at: expect.any(CloudTime) },
      empty: {},
      priority: 2,
    })
    await cloud.commit([{ kind: 'delete', collection, id: 'three' }])
  })

  test('an update replaces whole fields of a document that is there', async () => {
    const cloud = await connect()
    const update = (id: string, fields: Fields) => cloud.commit([{ kind: 'update', collection, id, fields }])
    const at = SERVER_TIME
    await cloud.commit([{ kind: 'set', collection, id: 'four', fields: { map: { a: 1 }, old: 1, at } }])
    // Unlike a merge, this replaces `map` as a whole, so `a` is gone. 'a.dot' is the name of one
    // field, not a path into a map.
    await update('four', { map: { b: 2 }, 'a.dot': 3, old: DELETE_FIELD })
    expect((await cloud.get(collection, 'four'))?.fields).toEqual({
      map: { b: 2 },
      'a.dot': 3,
      at: expect.any(CloudTime),
    })
    // An update of an absent document is refused and must not create it.
    await expect(update('none', { a: 1 })).rejects.toMatchObject({ reason: 'missing' })
    expect(await cloud.get(collection, 'none')).toBeNull()
    await cloud.commit([{ kind: 'delete', collection, id: 'four' }])
  })

  test('two who change the same document at once both count', async () => {
    const cloud = await connect()
    const addOne = () =>
      cloud.transact(async get => {
        // A document that is not there counts as 0. Of three runs at once, those that read an
        // outdated count must run again, or two would both write 1 and the end would be less than
        // 3.
        const count = Number((await get(collection, 'five'))?.fields.count ?? 0) + 1
        return [{ kind: 'set', collection, id: 'five', fields: { count } }]
      })
    await Promise.all([addOne(), addOne(), addOne()])
    expect((await cloud.get(collection, 'five'))?.fields).toEqual({ count: 3 })
    await cloud.commit([{ kind: 'delete', collection, id: 'five' }])
  })

  test('a query finds by value and puts the latest first; a watched one follows every change', async () => {
    const cloud = await connect()
    const write = (id: string, by: string, seconds: number) =>
      cloud.commit([{ kind: 'set', collection, id, fields: { by, at: new CloudTime(seconds) } }])
    const times: [string, string, number][] = [
      ['a', 'Ann', 10],
      ['b', 'Ann', 30],
      ['c', 'Bob', 40],
      ['d', 'Ann', 20],
    ]
    await Promise.all(times.map(entry => write(...entry)))
    // Ann's documents are b (30), d (20) and a (10), so the latest two are b and d. Bob's c is
    // later than all of them but does not match.
    const query = { where: { by: 'Ann' }, latestBy: 'at', limit: 2 }
    const idsOf = (documents: { id: string }[]) => documents.map(({ id }) => id).join()
    expect(idsOf(await cloud.list(collection, query))).toBe('b,d')

    const seen = { ids: '', by: '' }
    // Looks every 5 ms until both watchers have told the expected state. If that never comes,
    // Jest's own time limit ends the test.
    const reached = async (ids: string, by: string) => {
      while (seen.ids !== ids || seen.by !== by) await new Promise(resolve => setTimeout(resolve, 5))
    }
    const stops = [
      cloud.watch(
        collection,
        query,
        found => {
          seen.ids = idsOf(found)
        },
        fail,
      ),
      cloud.watchDocument(
        collection,
        'c',
        found => {
          seen.by = String(found?.fields.by)
        },
        fail,
      ),
    ]
    // Waits for the present state first, so that what follows is known to come from later changes.
    await reached('b,d', 'Bob')
    // With e at 50 Ann's latest two become e and b, and d drops out through the limit.
    await write('e', 'Ann', 50)
    await write('c', 'Cem', 40)
    await reached('e,b', 'Cem')
    await cloud.commit(['b', 'c'].map(id => ({ kind: 'delete', collection, id })))
    // Once b is deleted, d moves up again. The deleted c is told as null, which `String` turns
    // into 'undefined'.
    await reached('e,d', 'undefined')
    // Stopped before the last deletions, which must then leave `seen` as it was.
    for (const stop of stops) stop()
    await cloud.commit(['a', 'd', 'e'].map(id => ({ kind: 'delete', collection, id })))
    expect(seen.ids).toBe('e,d')
  })
}

const fail = (error: Error) => {
  throw error
}

/**
 * Answers the first state that `watchUser` tells, then stops listening.
 */
const userOf = (cloud: Cloud) =>
  new Promise<CloudUser | null>(resolve => {
    const stop = cloud.watchUser(user => {
      resolve(user)
      // Put off by a microtask, because a backend may call the listener at once, before `stop` has
      // its value.
      queueMicrotask(() => stop())
    })
  })

export function testAccounts(connect: () => Promise<Cloud>) {
  test('an anonymous user is signed in, forgotten and replaced by another', async () => {
    const cloud = await connect()
    const first = await cloud.signInAnonymously()
    expect(await userOf(cloud)).toEqual(first)
    await cloud.forgetUser()
    expect(await userOf(cloud)).toBeNull()
    // A new sign-in after forgetting must give a new account, not bring back the old one.
    expect((await cloud.signInAnonymously()).uid).not.toBe(first.uid)
  })
}
