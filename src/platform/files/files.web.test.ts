import { files } from './index.web'

const kept: Record<string, unknown> = {}
let mockIsFull = false

jest.mock('./receive', () => ({ receivePacked: async () => new Blob(['ID3']) }))
jest.mock('idb-keyval', () => ({
  createStore: () => () => {},
  get: async (key: string) => kept[key],
  async set(key: string, value: unknown) {
    if (value instanceof Blob) throw new Error('No Blobs in private windows')
    if (mockIsFull) throw new DOMException('', 'QuotaExceededError')
    kept[key] = value
  },
  keys: async () => Object.keys(kept),
}))

beforeAll(() => {
  Blob.prototype.arrayBuffer ??= async () => new ArrayBuffer(3) // jsdom has none
})

test('files are kept where the browser refuses Blobs', async () => {
  await files.writeText('device:///a.json', '[1]')
  expect(await files.info('device:///a.json')).toMatchObject({ exists: true, size: 3 })
})

test('a full device refuses files, though not those that the app has brought along', async () => {
  mockIsFull = true
  await expect(files.writeText('device:///b.json', '[1]')).rejects.toThrow()
  await files.copy('/assets/beat.mp3', 'device:///beats/b.mp3')
  expect(await files.info('device:///beats/b.mp3')).toMatchObject({ exists: true, size: 3 })
  expect(await files.list('device:///beats')).toEqual(['b.mp3'])
})
