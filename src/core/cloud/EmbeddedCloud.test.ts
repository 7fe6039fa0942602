import { files } from '@/platform/files'
import { EmbeddedCloud } from './embedded/EmbeddedCloud'
import { testAccounts, testDocuments } from './testCloudContract'
import { CloudTime, DELETE_FIELD } from './types'

const starter = { patterns: { aabb: { name: 'AABB', duration: 16 } } }
const open = () => new EmbeddedCloud(async () => starter)

beforeEach(() => files.remove(`${files.documentDirectory}cloud`))

testDocuments(async () => open())
testAccounts(async () => open())

test('keeps only what differs from what came with the app, over a restart', async () => {
  const changes = [
    { kind: 'set', collection: 'patterns', id: 'abab', fields: { updatedAt: CloudTime.fromMs(1500) } },
    { kind: 'set', collection: 'patterns', id: 'aabb', fields: { duration: DELETE_FIELD }, merge: true },
  ] as const
  await open().commit(changes)
  expect(await open().list('patterns')).toEqual([
    { id: 'aabb', fields: { name: 'AABB' } },
    { id: 'abab', fields: { updatedAt: new CloudTime(1, 5e8) } },
  ])
  expect(await files.readText(`${files.documentDirectory}cloud/changes.json`)).not.toContain('duration')
})

test('a write that cannot be kept changes nothing', async () => {
  const cloud = open()
  jest.spyOn(files, 'writeText').mockRejectedValue(new Error('full'))
  await expect(cloud.commit([{ kind: 'delete', collection: 'patterns', id: 'aabb' }])).rejects.toThrow('full')
  expect(await cloud.get('patterns', 'aabb')).not.toBeNull()
})
