import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const KINDS = [
  {
    exported: 'LyrivoCloudWordLists.json',
    own: 'wordLists/word-lists.json',
    made: 'wordLists/word-lists.json',
    toBuiltIn: shortened,
  },
  {
    exported: 'LyrivoCloudPatterns.json',
    own: 'content/patterns.json',
    made: 'patterns/rhyme-patterns.json',
    toBuiltIn: pattern => pattern,
  },
]

export const EXPORTED_FILES = KINDS.map(({ exported }) => exported)

/** Lays what was exported from the makers' console over the app's own word lists and patterns, by id. */
export function layExportedContent(folder) {
  for (const { exported, own, made, toBuiltIn } of KINDS) {
    const documents = new Map(readDocuments(join(folder, own)).map(document => [document.id, document]))
    for (const document of readDocuments(join(folder, exported)))
      documents.set(document.id, toBuiltIn(document))
    mkdirSync(dirname(join(folder, made)), { recursive: true })
    writeFileSync(join(folder, made), JSON.stringify([...documents.values()]))
  }
}

function readDocuments(path) {
  const text = existsSync(path) ? readFileSync(path, 'utf8').trim() : ''
  if (!text) return []
  const isDocument = value => typeof value?.id === 'string' && value.id !== ''
  try {
    const documents = JSON.parse(text)
    if (Array.isArray(documents) && documents.every(isDocument)) return documents
  } catch {} // told below
  throw new Error(`${path} is damaged. Export it again from the console, or remove it.`)
}

const ROLES = ['keyword', 'favored', 'hidden']
const roleOf = ({ rhymeRole }) => rhymeRole ?? 'keyword'

/** Families as short texts, which load faster. A list with words that have no place in them stays as it is. */
function shortened({ words = [], ...list }) {
  const fits = entry => entry.familyId > 0 && /^[^\s/]+$/.test(entry.word) && ROLES.includes(roleOf(entry))
  if (!words.every(fits)) return { ...list, words }
  const families = new Map(words.map(({ familyId }) => [familyId, []]))
  for (const entry of words) families.get(entry.familyId).push(entry)
  return { ...list, families: [...families.values()].map(textOf) }
}

const textOf = family =>
  ROLES.map(role =>
    family
      .filter(entry => roleOf(entry) === role)
      .map(({ word }) => word)
      .join(' '),
  )
    .join('/')
    .replace(/\/+$/, '')
