import type { Documents } from './types'

const stored = new Map<string, string>()
/** Until the last one is over, no database answers. */
const silences: Promise<void>[] = []
let mockFailures = 0
const inDatabase = {
  get: (key: string) => stored.get(key),
  put: (text: string, key: string) => stored.set(key, text),
}

jest.mock('idb-keyval', () => ({
  createStore: () => async (_: string, work: (store: typeof inDatabase) => unknown) => {
    await silences.at(-1)
    if (mockFailures-- > 0) throw new DOMException('The connection is lost', 'InvalidStateError')
    return work(inDatabase)
  },
  get: (key: string, store: (mode: string, work: (store: typeof inDatabase) => unknown) => unknown) =>
    store('readonly', texts => texts.get(key)),
  promisifyRequest: async (answer: unknown) => answer,
}))

function openWindow(): Documents {
  let documents: Documents | undefined
  jest.isolateModules(() => {
    documents = jest.requireActual('./index.web').documents
  })
  return documents as Documents
}

const text = (value: string) => new Map([['lists/a', value]])

class Channel {
  static open: Channel[] = []
  onmessage = (_: object) => {}
  constructor() {
    Channel.open.push(this)
  }
  postMessage(data: unknown) {
    for (const channel of Channel.open) if (channel !== this) channel.onmessage({ data })
  }
}

beforeEach(() => {
  mockFailures = 0
  stored.clear()
  Object.assign(window, { BroadcastChannel: Channel })
})

test('what another window has written since counts, not what this one wrote before', async () => {
  const [one, other] = [openWindow(), openWindow()]
  const heard = jest.fn()
  other.subscribe(heard)
  expect(await one.replace(text('first'), new Map([['lists/a', null]]))).toBe(true)
  expect(heard).toHaveBeenCalledWith(['lists/a'])
  expect(await other.replace(text('second'), text('first'))).toBe(true)
  expect(await one.read('lists/a')).toBe('second')
  expect(await one.replace(text('third'), text('first'))).toBe(false)
  expect(await one.replace(text('third'), text('second'))).toBe(true)
})

test('a database that opens after some seconds of silence stays as it is until the next visit', async () => {
  jest.useFakeTimers()
  stored.set('lists/a', 'old')
  let open = () => {}
  silences.push(
    new Promise(resolve => {
      open = resolve
    }),
  )
  const documents = openWindow()
  const saving = documents.replace(text('new')).catch(() => 'refused')
  await jest.advanceTimersByTimeAsync(5000)
  expect(await saving).toBe('refused')
  open()
  await jest.advanceTimersByTimeAsync(0)
  expect([await documents.read('lists/a'), await documents.lasts()]).toEqual([null, false])
  jest.useRealTimers()
  expect(await openWindow().read('lists/a')).toBe('old')
})

test.each([
  ['once', 1, 'old', 'new'],
  ['for good', Number.POSITIVE_INFINITY, null, null],
])('a database that fails %s in the middle of a visit', async (_, times, before, after) => {
  stored.set('lists/a', 'old')
  const documents = openWindow()
  expect(await documents.read('lists/a')).toBe('old')
  mockFailures = times
  expect(await documents.read('lists/a')).toBe(before)
  const isReplaced = await documents.replace(text('new')).catch(() => false)
  expect(isReplaced).toBe(after !== null)
  expect(await documents.read('lists/a')).toBe(after)
  expect(stored.get('lists/a')).toBe(after ?? 'old')
})
