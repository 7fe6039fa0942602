/*
 * Tests the accounts of the Firebase connection with the real sign-in client, while `fetch` is
 * replaced and the documents are mocked. Each test signs in against a willing server, then swaps
 * in one with faults and looks at what was asked and what remains stored.
 */
import { deleteApp, getApps } from 'firebase/app'
import { keyValue } from '@/platform/keyValue'
import { connectFirebase } from '.'

const mockTransact = jest.fn()
jest.mock('./documents', () => ({ connectDocuments: () => ({ transact: mockTransact }) }))

const USER = 'device'
/** Each token is over at once, so that every use asks for another. */
const TOKEN = `${btoa('{}')}.${btoa(JSON.stringify({ iat: 0, exp: 1 }))}.`
const ANSWERS: Record<string, object> = {
  signUp: { idToken: TOKEN, refreshToken: 'any', expiresIn: '0', localId: USER },
  lookup: { users: [{ localId: USER }] },
  token: { access_token: TOKEN, refresh_token: 'any', expires_in: '0' },
  delete: {},
}

/** The sign-in server, which answers these requests with an error, or with null not at all. Tells what it was asked. */
function serveSignIns(faults: Record<string, string | null> = {}): string[] {
  const asked: string[] = []
  globalThis.fetch = (async (address: string) => {
    // The word before `?key` names the request: `accounts:signUp?key=any` gives `signUp`, which
    // picks both the fault and the answer.
    const kind = /(\w+)\?key/.exec(address)?.[1] ?? ''
    asked.push(kind)
    const fault = faults[kind]
    if (fault === null) return new Promise(() => {})
    const body = fault ? { error: { message: fault } } : ANSWERS[kind]
    return { ok: !fault, status: fault ? 400 : 200, json: async () => body }
  }) as unknown as typeof fetch
  return asked
}

/** What is stored outlives the last start. */
async function start() {
  // Without this the old app would live on in memory, and nothing would show that the session
  // comes back from storage.
  await Promise.all(getApps().map(deleteApp))
  return connectFirebase({ apiKey: 'any', projectId: 'any' })
}
const isKept = async () => (await keyValue.keys()).some(key => key.startsWith('firebase:authUser'))

afterEach(() => jest.useRealTimers())

test.each([
  ['at once', {}, undefined],
  ['not, while the server refuses', { delete: 'OPERATION_NOT_ALLOWED' }, 'auth/operation-not-allowed'],
  ['not, while the server is silent', { delete: null }, 'does not answer'],
  ['not, while the server has yet to confirm the session', { lookup: null }, 'does not answer'],
])('an anonymous account goes %s; this device forgets it in any case', async (_, faults, failure) => {
  serveSignIns()
  await (await start()).signInAnonymously()
  expect(await isKept()).toBe(true)

  const asked = serveSignIns(faults)
  const cloud = await start()
  jest.useFakeTimers()
  // Both handlers are attached before the clock moves, so a rejection during the advance is
  // already taken care of.
  const outcome = cloud.forgetUser().then(
    () => undefined,
    ({ message }) => message,
  )
  // As long as the patience of `forgetUser`, so a silent server runs into the time limit without a
  // real wait.
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await outcome).toEqual(failure && expect.stringContaining(failure))
  // The last request shows how far it came: with a silent `lookup`, the deletion is never asked
  // for.
  expect([asked.at(-1), await isKept()]).toEqual([Object.keys(faults)[0] ?? 'delete', false])
})

test('a write after the account was disabled learns that the session has ended, and writes nothing', async () => {
  serveSignIns()
  const cloud = await start()
  await cloud.signInAnonymously()
  // Passes the session check and reaches the mock, which accounts for the single call expected at
  // the end.
  await cloud.transact(async () => [])
  serveSignIns({ token: 'USER_DISABLED' })
  await expect(cloud.transact(async () => [])).rejects.toMatchObject({ reason: 'signedOut' })
  expect(mockTransact).toHaveBeenCalledTimes(1)
})
