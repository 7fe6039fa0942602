import { parseStrictISODay } from '@/components/fields'
import {
  COMPLEXITY_VERSION,
  CURRENT_SCHEMA_VERSION,
  isValidWordListType,
  normalizeReleaseDate,
  WORD_LIST_TYPES,
  type WordList,
  type WordListEntry,
} from '@/core'
import { bucketToLegacyDifficulty, calculateComplexity, slugifyName } from '@/words'

/** So many lines decide whether tabs or commas separate the fields. */
const LINES_THAT_DECIDE = 20
const ROLES = ['favored', 'hidden'] as const

const refuse = (reason: string) => new Error(`parseWordListTSV: ${reason}`)

type Row = { key: string; value: string; fields: string[] }

/** Lines that say nothing are left out. */
function rowsOf(text: string): Row[] {
  const lines = text.split(/\r?\n/).filter(line => line.trim())
  const separator = lines.slice(0, LINES_THAT_DECIDE).some(line => line.trimEnd().includes('\t')) ? '\t' : ','
  return lines.map(line => {
    const [key = '', ...rest] = line.trimEnd().split(separator)
    return {
      key: key.trim().toLowerCase(),
      value: rest.join(separator).trim(),
      fields: [key, ...rest].map(field => field.trim()),
    }
  })
}

/** Where a chat shows code, such a line stands around it. */
const FENCE = /^`{3}/

/** One word with its family and, where it is no keyword, its role. Whatever else stands there is no word. */
function wordOf({ fields: [word = '', family = '', role = ''] }: Row): WordListEntry | null {
  const familyId = /^[+-]?\d/.test(family) ? Number.parseInt(family, 10) : Number.NaN
  if (!word || Number.isNaN(familyId)) return null
  const rhymeRole = ROLES.find(known => known === role.toLowerCase())
  return { word, familyId, ...(rhymeRole && { rhymeRole }) }
}

function releaseDateOf(text: string | undefined): Date | undefined {
  if (!text) return undefined
  const [, year, month = '01', day = '01'] = /^(\d{4})(?:-(\d{2})(?:-(\d{2})(?:T.+)?)?)?$/.exec(text) ?? []
  const date = parseStrictISODay(`${year}-${month}-${day}`) && normalizeReleaseDate(text)
  if (!date) throw refuse(`invalid releasedate "${text}" (expected ISO 8601, e.g. 2026-05-15)`)
  return date
}

/** The lines below the words' heading that the list lacks, wholly or in their role. */
export function unreadRows(text: string): string[] {
  const rows = rowsOf(text)
  const start = rows.findIndex(({ key }) => key === 'word')
  const isRead = (row: Row) => {
    const role = row.fields[2]?.toLowerCase() ?? ''
    return wordOf(row) !== null && ['', 'keyword', ...ROLES].includes(role)
  }
  return rows
    .slice(start + 1)
    .filter(row => !FENCE.test(row.key) && !isRead(row))
    .map(({ fields }) => fields.filter(Boolean).join(' · '))
}

/** Reads a word list that somebody has written down: its settings, a row "word", then a row for each word. */
export function parseWordListTSV(text: unknown): WordList {
  if (typeof text !== 'string' || !text.trim()) throw refuse('input must be a non-empty string')
  const rows = rowsOf(text)
  const start = rows.findIndex(({ key }) => key === 'word')
  if (start < 0) {
    throw refuse(
      'no "word" header row found. Expected a row starting with "word" followed by a familyId column.',
    )
  }
  const set = rows.slice(0, start).filter(({ fields }) => fields.length > 1)
  const settings = new Map(set.map(({ key, value }) => [key, value]))
  const name = settings.get('name')
  if (!name) throw refuse('missing required "name" header row')
  const wordListType = settings.get('wordlisttype')
  const types = WORD_LIST_TYPES.join(', ')
  if (!wordListType) throw refuse(`missing required "wordlisttype" header row. Expected one of: ${types}`)
  if (!isValidWordListType(wordListType)) {
    throw refuse(`invalid wordlisttype "${wordListType}". Must be one of: ${types}`)
  }
  const words = rows.slice(start + 1).flatMap(row => wordOf(row) ?? [])
  if (words.length === 0) throw refuse('no valid word rows found below the header')
  const releaseDate = releaseDateOf(settings.get('releasedate'))
  const complexity = calculateComplexity(words)?.bucket
  return {
    id: slugifyName(name),
    name,
    description: settings.get('description') ?? '',
    ...(complexity && {
      complexity,
      complexityVersion: COMPLEXITY_VERSION,
      difficulty: bucketToLegacyDifficulty(complexity),
    }),
    publicList: settings.get('publiclist')?.toUpperCase() === 'TRUE',
    wordListType,
    ownerId: 'system',
    schemaVersion: CURRENT_SCHEMA_VERSION,
    ...(releaseDate && { releaseDate }),
    words,
  }
}
