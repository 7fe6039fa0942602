import { files } from './index.web'

const kept: Record<string, unknown> = {}

jest.mock('idb-keyval', () => ({
  createStore: () => {},
  get: async (key: string) => kept[key],
  async set(key: string, value: unknown) {
    if (value instanceof Blob) throw new Error('No Blobs in private windows')
    kept[key] = value
  },
}))

test('files are kept where the browser refuses Blobs', async () => {
  Blob.prototype.arrayBuffer ??= async () => new ArrayBuffer(3) // jsdom has none
  await files.writeText('device:///a.json', '[1]')
  expect(await files.info('device:///a.json')).toMatchObject({ exists: true, size: 3 })
})
