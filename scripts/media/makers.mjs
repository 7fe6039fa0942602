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

/** Whose right a file is, as in firestore.rules: beats' sound, the home feed's pictures, and the artists'. */
function areaOf(key) {
  if (/\.(mp3|wav|m4a|aac|ogg|opus|flac)$/i.test(key)) return 'beats'
  return key.startsWith('announcements/') ? 'homeFeed' : 'artists'
}

const isText = (value, text) => value?.stringValue === text
const mayEdit = ({ role, permissions }, area) =>
  isText(role, 'owner') || isText(permissions?.mapValue?.fields?.[area], 'edit')

/**
 * Lets in who has a record in the project's list of makers, and lets them write what their rights say. Firestore
 * itself tells whether the token is real.
 */
export function makersOf(project) {
  const records = `${FIRESTORE}/v1/projects/${project}/databases/(default)/documents/adminUsers`
  const known = new Map()
  async function recordOf(token) {
    const kept = known.get(token)
    if (kept?.until > Date.now()) return kept.record
    const answer = await fetch(`${records}/${encodeURIComponent(uidOf(token))}`, {
      headers: { Authorization: `Bearer ${token}` },
    })
    if (!answer.ok)
      throw REFUSALS[answer.status] ?? new Refusal(502, 'The project does not answer. Try again')
    const { fields: record = {} } = await answer.json()
    for (const [old, { until }] of known) if (until < Date.now()) known.delete(old)
    known.set(token, { record, until: Date.now() + KEPT_MS })
    return record
  }
  return async ({ headers }, key) => {
    const [, token] = /^Bearer (.+)$/.exec(headers.authorization ?? '') ?? []
    if (!token) throw new Refusal(401, 'Sign in first')
    const record = await recordOf(token)
    if (key !== undefined && !mayEdit(record, areaOf(key))) {
      throw new Refusal(403, 'Your account has no right to upload this')
    }
  }
}

function uidOf(token) {
  try {
    const { sub } = JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString())
    if (sub) return sub
  } catch {} // said below
  throw new Refusal(401, 'This is no token')
}
