// Writes the starter content and the first owner of the makers' console to a Firestore project, or to the emulator.
// A collection that holds anything stays as it is. Run again, it makes another owner.
//   FIRESTORE_PROJECT=my-project FIRESTORE_TOKEN=… BEATS_URL=https://host \
//     OWNER_UID=… OWNER_EMAIL=me@host node scripts/seed-cloud.mjs
//   FIRESTORE_EMULATOR_HOST=127.0.0.1:8080 FIRESTORE_PROJECT=demo BEATS_URL=http://localhost:8090 \
//     node scripts/seed-cloud.mjs
import { readFileSync } from 'node:fs'
import { pathToFileURL } from 'node:url'

const DAY_MS = 86_400_000

const readJson = path => JSON.parse(readFileSync(new URL(`../${path}`, import.meta.url), 'utf8'))
const isOwnAddress = text => /^(beats|artists)\/[\w-]+\.\w+$/.test(text)

/** A value as Firestore's REST interface takes it. */
export function toFirestoreValue(value, { now = Date.now(), host = '' } = {}) {
  const convert = inner => toFirestoreValue(inner, { now, host })
  if (value === null || value === undefined) return { nullValue: null }
  if (typeof value === 'boolean') return { booleanValue: value }
  if (typeof value === 'string') return { stringValue: isOwnAddress(value) ? `${host}/${value}` : value }
  if (Number.isInteger(value)) return { integerValue: String(value) }
  if (typeof value === 'number') return { doubleValue: value }
  if (Array.isArray(value)) return { arrayValue: { values: value.map(convert) } }
  if (typeof value.$day === 'number') {
    const midnight = Math.floor(now / DAY_MS) * DAY_MS
    return { timestampValue: new Date(midnight + value.$day * DAY_MS).toISOString() }
  }
  if (value.type === 'firestore/timestamp/1.0') {
    return { timestampValue: new Date(value.seconds * 1000).toISOString() }
  }
  const fields = Object.entries(value).map(([key, field]) => [key, convert(field)])
  return { mapValue: { fields: Object.fromEntries(fields) } }
}

const ROLES = [{}, { rhymeRole: 'favored' }, { rhymeRole: 'hidden' }]

/** "night light/bright sight/blight": after the strokes stand words that only answer, and words that are never offered. */
const wordsOf = families =>
  families.flatMap((family, index) =>
    family.split('/').flatMap((part, place) => {
      const words = part ? part.split(' ') : []
      return words.map(word => ({ word, familyId: index + 1, ...ROLES[place] }))
    }),
  )

const byId = documents => Object.fromEntries(documents.map(document => [document.id, document]))

function starterContent() {
  const lists = readJson('data/wordLists/word-lists.json').map(({ families, ...list }) =>
    families ? { ...list, words: wordsOf(families) } : list,
  )
  const { artists, ...content } = readJson('data/starter-content.json')
  // Their sound lies with the app: no media store has these folders.
  for (const artist of Object.values(artists)) delete artist.r2FolderName
  return {
    ...content,
    artists,
    wordListsV2: byId(lists),
    patterns: byId(readJson('data/patterns/rhyme-patterns.json')),
  }
}

/** Answers which collections were filled, and how many documents were written. */
export async function seedCloud({ project, token, emulator, host, owner }) {
  const server = emulator ? `http://${emulator}` : 'https://firestore.googleapis.com'
  const documents = `projects/${project}/databases/(default)/documents`
  async function ask(address, body) {
    const response = await fetch(`${server}/v1/${documents}${address}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${emulator ? 'owner' : token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    })
    if (!response.ok) throw new Error(`Firestore answered ${response.status}: ${await response.text()}`)
    return response.json()
  }
  const updateOf = (path, document) => ({
    name: `${documents}/${path}`,
    fields: toFirestoreValue(document, { host }).mapValue.fields,
  })

  if (owner) {
    const update = updateOf(`adminUsers/${owner.uid}`, { email: owner.email, role: 'owner' })
    await ask(':commit', { writes: [{ update, updateMask: { fieldPaths: ['email', 'role'] } }] })
  }
  const filled = []
  let written = 0
  for (const [collection, content] of Object.entries(starterContent())) {
    const { documents: found } = await ask(`/${collection}?pageSize=1&mask.fieldPaths=id`)
    if (found) continue
    // All of a collection in one step: what broke off halfway would count as filled the next time.
    const writes = Object.entries(content).map(([id, document]) => ({
      update: updateOf(`${collection}/${id}`, document),
      currentDocument: { exists: false },
    }))
    await ask(':commit', { writes })
    filled.push(collection)
    written += writes.length
  }
  return { filled, written }
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const { FIRESTORE_PROJECT: project, FIRESTORE_TOKEN: token, BEATS_URL: host } = process.env
  const { FIRESTORE_EMULATOR_HOST: emulator, OWNER_UID: uid, OWNER_EMAIL: email } = process.env
  if (!project || !(token || emulator) || !/^https?:\/\/./.test(host) || !uid !== !email) {
    console.error('Set FIRESTORE_PROJECT, and FIRESTORE_TOKEN or FIRESTORE_EMULATOR_HOST.')
    console.error('BEATS_URL is the address from which players fetch the beats, such as https://host.')
    console.error('OWNER_UID and OWNER_EMAIL name an account of the project; they belong together.')
    process.exit(1)
  }
  const owner = uid ? { uid, email } : null
  const { filled, written } = await seedCloud({
    project,
    token,
    emulator,
    host: host.replace(/\/$/, ''),
    owner,
  })
  console.log(
    `${written} documents written${filled.length ? ` (${filled.join(', ')})` : ': nothing was empty'}`,
  )
  console.log(owner ? `${email} is an owner` : 'No owner was made: OWNER_UID and OWNER_EMAIL name one')
}
