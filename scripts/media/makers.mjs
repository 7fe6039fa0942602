import { Refusal } from './folderStore.mjs'

const KEPT_MS = 60_000
const LOCAL = new Set(['localhost', '127.0.0.1', '[::1]'])

const isLocal = address => URL.canParse(address) && LOCAL.has(new URL(address).hostname)

/**
 * For the app without a cloud, whose accounts everybody knows. It is enough that this machine asks, and that no
 * other site does so through its browser.
 */
export async function onThisMachine({ headers }) {
  const { authorization, host, origin } = headers
  if (!authorization) throw new Refusal(401, 'Sign in first')
  if (!isLocal(`http://${host}`) || (origin && !isLocal(origin))) {
    throw new Refusal(403, 'Without a cloud project this store serves its own machine only')
  }
}

/** What the project answers about a token, and what its owner is told. */
const REFUSALS = {
  401: new Refusal(401, 'This sign-in has ended or belongs to another project. Sign in again'),
  403: new Refusal(403, 'This account is none of the app’s makers'),
  404: new Refusal(403, 'This account is none of the app’s makers'),
}

const { FIRESTORE_EMULATOR_HOST: emulator } = process.env
const FIRESTORE = emulator ? `http://${emulator}` : 'https://firestore.googleapis.com'

/** Who has a record in the project's list of makers. Firestore itself tells whether the token is real. */
export function makersOf(project) {
  const records = `${FIRESTORE}/v1/projects/${project}/databases/(default)/documents/adminUsers`
  const known = new Map()
  return async ({ headers }) => {
    const [, token] = /^Bearer (.+)$/.exec(headers.authorization ?? '') ?? []
    if (!token) throw new Refusal(401, 'Sign in first')
    if (known.get(token) > Date.now()) return
    const answer = await fetch(`${records}/${encodeURIComponent(uidOf(token))}`, {
      headers: { Authorization: `Bearer ${token}` },
    })
    if (!answer.ok)
      throw REFUSALS[answer.status] ?? new Refusal(502, 'The project does not answer. Try again')
    for (const [old, until] of known) if (until < Date.now()) known.delete(old)
    known.set(token, Date.now() + KEPT_MS)
  }
}

function uidOf(token) {
  try {
    const { sub } = JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString())
    if (sub) return sub
  } catch {} // said below
  throw new Refusal(401, 'This is no token')
}
