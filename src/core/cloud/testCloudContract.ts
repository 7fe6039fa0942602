import { type Cloud, CloudTime, DELETE_FIELD, type Fields, SERVER_TIME } from './types'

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
    await Promise.all([change({ action: { route: DELETE_FIELD, at: SERVER_TIME } }), change({ priority: 2 })])
    expect((await cloud.get(collection, 'three'))?.fields).toEqual({
      action: { label: 'Play', at: expect.any(CloudTime) },
      empty: {},
      priority: 2,
    })
    await cloud.commit([{ kind: 'delete', collection, id: 'three' }])
  })
}

export function testAccounts(connect: () => Promise<Cloud>) {
  test('an anonymous user is signed in, deleted and replaced by another', async () => {
    const cloud = await connect()
    const first = await cloud.signInAnonymously()
    expect(await cloud.restoreUser()).toEqual(first)
    await cloud.deleteUser()
    expect(await cloud.restoreUser()).toBeNull()
    expect((await cloud.signInAnonymously()).uid).not.toBe(first.uid)
  })
}
