// Writes the starter content to a Firestore project, or to the emulator:
//   FIRESTORE_PROJECT=my-project FIRESTORE_TOKEN=… BEATS_URL=https://host node scripts/seed-cloud.mjs
//   FIRESTORE_EMULATOR_HOST=127.0.0.1:8080 FIRESTORE_PROJECT=demo node scripts/seed-cloud.mjs
import { readFileSync } from 'node:fs'
import { pathToFileURL } from 'node:url'

const DAY_MS = 86_400_000
const WRITES_PER_REQUEST = 100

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

/** "night light/bright sight": after the stroke stand words that only answer. */
function wordsOf(families) {
  return families.flatMap((family, index) => {
    const [keywords = '', rhymes = ''] = family.split('/')
    const familyId = index + 1
    const entries = keywords.split(' ').map(word => ({ word, familyId }))
    const answers = rhymes ? rhymes.split(' ') : []
    return [...entries, ...answers.map(word => ({ word, familyId, rhymeRole: 'favored' }))]
  })
}

const byId = documents => Object.fromEntries(documents.map(document => [document.id, document]))

function starterContent() {
  const lists = readJson('data/wordLists/word-lists.json').map(({ families, ...list }) => ({
    ...list,
    words: wordsOf(families),
  }))
  return {
    ...readJson('data/starter-content.json'),
    wordListsV2: byId(lists),
    patterns: byId(readJson('data/patterns/rhyme-patterns.json')),
  }
}

export async function seedCloud({ project, token, emulator, host = '' }) {
  const server = emulator ? `http://${emulator}` : 'https://firestore.googleapis.com'
  const database = `projects/${project}/databases/(default)`
  const writes = Object.entries(starterContent()).flatMap(([collection, documents]) =>
    Object.entries(documents).map(([id, document]) => ({
      update: {
        name: `${database}/documents/${collection}/${id}`,
        fields: toFirestoreValue(document, { host }).mapValue.fields,
      },
    })),
  )
  for (let start = 0; start < writes.length; start += WRITES_PER_REQUEST) {
    const response = await fetch(`${server}/v1/${database}/documents:commit`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${emulator ? 'owner' : token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ writes: writes.slice(start, start + WRITES_PER_REQUEST) }),
    })
    if (!response.ok) throw new Error(`Firestore answered ${response.status}: ${await response.text()}`)
  }
  return writes.length
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const { FIRESTORE_PROJECT: project, FIRESTORE_TOKEN: token, BEATS_URL: host } = process.env
  const emulator = process.env.FIRESTORE_EMULATOR_HOST
  if (!project || !(token || emulator)) {
    console.error('Set FIRESTORE_PROJECT, and FIRESTORE_TOKEN or FIRESTORE_EMULATOR_HOST.')
    process.exit(1)
  }
  console.log(`${await seedCloud({ project, token, emulator, host })} documents written`)
}
