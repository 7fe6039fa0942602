import type { Documents } from './types'

const stored = new Map<string, string>()
const inDatabase = {
  get: (key: string) => stored.get(key),
  put: (text: string, key: string) => stored.set(key, text),
}

jest.mock('idb-keyval', () => ({
  createStore: () => async (_: string, work: (store: typeof inDatabase) => unknown) => work(inDatabase),
  promisifyRequest: async (answer: unknown) => answer,
}))

function openWindow(): Documents {
  let documents: Documents | undefined
  jest.isolateModules(() => {
    documents = jest.requireActual('./index.web').documents
  })
  return documents as Documents
}

test('what another window has written since counts, not what this one wrote before', async () => {
  window.BroadcastChannel = class {
    postMessage() {}
  } as never
  const [one, other] = [openWindow(), openWindow()]
  const text = (value: string) => new Map([['lists/a', value]])
  expect(await one.replace(text('first'), new Map([['lists/a', null]]))).toBe(true)
  expect(await other.replace(text('second'), text('first'))).toBe(true)
  expect(await one.read('lists/a')).toBe('second')
  expect(await one.replace(text('third'), text('first'))).toBe(false)
  expect(await one.replace(text('third'), text('second'))).toBe(true)
})
