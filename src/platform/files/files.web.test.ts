/*
 * Runs the browser's file store against a fake key-value database whose contents and failures are
 * steered through two shared objects. The tests depend on their order: the second leaves the
 * device full until the third makes room, and the third leaves the database gone.
 */
import { files } from './index.web'

const kept: Record<string, unknown> = {}
const device = { isFull: false, isGone: false }

jest.mock('./receive', () => ({ receivePacked: async () => new Blob(['ID3']) }))
jest.mock('idb-keyval', () => ({
  createStore: () => () => {},
  async get(key: string) {
    if (device.isGone) throw new DOMException('The connection is lost', 'InvalidStateError')
    return kept[key]
  },
  async set(key: string, value: unknown) {
    // Refusing Blobs before looking at the room sends each write through the store's second
    // attempt, with bytes.
    if (value instanceof Blob) throw new Error('No Blobs in private windows')
    if (device.isFull) throw new DOMException('', 'QuotaExceededError')
    kept[key] = value
  },
  keys: async () => Object.keys(kept),
}))

beforeAll(() => {
  // Three bytes suit both contents used here, "[1]" and "ID3".
  Blob.prototype.arrayBuffer ??= async () => new ArrayBuffer(3) // jsdom has none
})

test('files are kept where the browser refuses Blobs', async () => {
  await files.writeText('device:///a.json', '[1]')
  expect(await files.info('device:///a.json')).toMatchObject({ exists: true, size: 3 })
})

test('a full device refuses files, though not those that the app has brought along', async () => {
  device.isFull = true
  await expect(files.writeText('device:///b.json', '[1]')).rejects.toThrow()
  await files.copy('/assets/beat.mp3', 'device:///beats/b.mp3')
  expect(await files.info('device:///beats/b.mp3')).toMatchObject({ exists: true, size: 3 })
  expect(await files.list('device:///beats')).toEqual(['b.mp3'])
})

test('what was read or unpacked in this visit is still there when the database fails', async () => {
  const [beat, other, packed] = ['device:///beats/c.mp3', 'device:///beats/d.mp3', 'device:///beats/e.mp3']
  // Put in directly, because the fake `set` takes no Blobs and the store remembers a file on
  // reading only if it comes back as one.
  Object.assign(kept, { [beat]: new Blob(['ID3']), [other]: new Blob(['ID3']) })
  await files.info(beat)
  device.isFull = false
  await files.copy('/assets/beat.mp3', packed)
  device.isGone = true
  expect(await files.info(other)).toMatchObject({ exists: false })
  for (const uri of [beat, packed]) expect(await files.info(uri)).toMatchObject({ exists: true, size: 3 })
  // The test would time out here if the loss were not announced.
  await files.lost
})
