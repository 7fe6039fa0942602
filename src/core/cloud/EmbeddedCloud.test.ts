/*
 * Puts the embedded cloud through the shared contract for documents and accounts, then through
 * what is its own: keeping changes in files, surviving a restart, the owner's rights and log
 * entries that run out. Files are the only thing one instance hands to the next, so opening a
 * second one stands for a restart.
 */
import { documents } from '@/platform/documents'
import { files } from '@/platform/files'
import { EmbeddedCloud } from './embedded/EmbeddedCloud'
import { testAccounts, testDocuments } from './testCloudContract'
import { CloudTime, type CloudWrite, DELETE_FIELD } from './types'

const folder = `${files.documentDirectory}documents`
const starter = {
  patterns: { aabb: { name: 'AABB', duration: 16 } },
  adminUsers: { owner: { role: 'owner' }, other: { role: 'owner' } },
}
const open = () => new EmbeddedCloud(async () => starter)

// Without this, documents kept by one test would show up beside the starter content of the next.
beforeEach(() => files.remove(folder))

testDocuments(async () => open())
testAccounts(async () => open())

test('keeps only what differs from what came with the app, over a restart', async () => {
  // The first id has a slash, a space and a letter outside ASCII, and must come back unchanged.
  // Its 1500 ms return as 1 second and 5e8 nanoseconds.
  const changes = [
    { kind: 'set', collection: 'patterns', id: 'a/b ü', fields: { updatedAt: CloudTime.fromMs(1500) } },
    { kind: 'set', collection: 'patterns', id: 'aabb', fields: { duration: DELETE_FIELD }, merge: true },
  ] as const
  await open().commit(changes)
  expect(await open().list('patterns')).toEqual([
    { id: 'aabb', fields: { name: 'AABB' } },
    { id: 'a/b ü', fields: { updatedAt: new CloudTime(1, 5e8) } },
  ])
  // The starter content still has the removed field, yet the stored text does not name it.
  expect([...(await documents.readGroup('patterns')).values()].join()).not.toContain('duration')
})

test('a write that cannot be kept changes nothing', async () => {
  const cloud = open()
  jest.spyOn(files, 'writeText').mockRejectedValue(new Error('full'))
  const removals: CloudWrite[] = ['aabb', 'other'].map(id => ({ kind: 'delete', collection: 'patterns', id }))
  await expect(cloud.commit(removals)).rejects.toThrow('full')
  // Asked of the same instance, so what it holds in memory must not run ahead of the files either.
  expect(await cloud.get('patterns', 'aabb')).not.toBeNull()
})

test('writes of an app that was closed between two files are carried out at the next start', async () => {
  const write = files.writeText
  const spy = jest.spyOn(files, 'writeText').mockImplementation(async (uri, text) => {
    // Only the second document's file fails, which leaves the commit half written.
    if (uri.endsWith('two')) throw new Error('closed')
    await write(uri, text)
  })
  const writes: CloudWrite[] = ['one', 'two'].map(id => ({
    kind: 'set',
    collection: 'patterns',
    id,
    fields: { id },
  }))
  // Resolves in spite of the failed file; the next instance has to finish the write of 'two'.
  await open().commit(writes) // it is decided, and holds
  spy.mockRestore()
  expect((await open().list('patterns')).map(({ id }) => id)).toEqual(['aabb', 'one', 'two'])
})

test('an owner changes everybody but themselves; whoever has no account stays outside', async () => {
  const cloud = open()
  await expect(cloud.signIn('owner@lyrivo.example', 'wrong')).rejects.toThrow()
  await cloud.signIn('owner@lyrivo.example', 'owner')
  const lower = (id: string) =>
    cloud.commit([{ kind: 'set', collection: 'adminUsers', id, fields: { role: 'partner' } }])
  await lower('other')
  // Owners can neither lower nor delete their own entry, so they cannot shut themselves out. The
  // same write for 'other' has just gone through.
  await expect(lower('owner')).rejects.toMatchObject({ reason: 'denied' })
  await expect(cloud.commit([{ kind: 'delete', collection: 'adminUsers', id: 'owner' }])).rejects.toThrow()
})

test('entries of the log end by themselves', async () => {
  const cloud = open()
  const entry = (id: string, ms: number): CloudWrite => ({
    kind: 'set',
    collection: 'adminAuditLog',
    id,
    fields: { expiresAt: CloudTime.fromMs(ms) },
  })
  // One entry ran out a millisecond ago, the other has a minute left. The old one must be missing
  // from the list and from the stored documents alike.
  await cloud.commit([entry('old', Date.now() - 1), entry('new', Date.now() + 60_000)])
  expect((await cloud.list('adminAuditLog')).map(({ id }) => id)).toEqual(['new'])
  expect([...(await documents.readGroup('adminAuditLog')).keys()]).toEqual(['adminAuditLog/new'])
})
