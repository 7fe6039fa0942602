import { CloudTime, loadBuiltInWordLists } from '@/core'
import { toFileText } from './exportFiles'

const { execFileSync } = require('node:child_process')
const { mkdirSync, mkdtempSync, readFileSync, writeFileSync } = require('node:fs')
const { tmpdir } = require('node:os')
const { join } = require('node:path')

const OWN_LISTS = [
  { id: 'elementary', name: 'Elementary', families: ['night light/bright'] },
  { id: 'basic', name: 'Basic', families: ['cat hat'] },
]
const OWN_PATTERNS = [{ id: 'aabb', name: 'AABB', beats: [] }]

let mockLists: unknown
jest.mock('../../../data/wordLists/word-lists.json', () => mockLists)

/** Runs this step of the set-up on a folder with the app's own content and these files. */
function setUp(files: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'data-'))
  const write = (name: string, text: string) => {
    mkdirSync(join(folder, name, '..'), { recursive: true })
    writeFileSync(join(folder, name), text)
  }
  write('wordLists/word-lists.json', JSON.stringify(OWN_LISTS))
  write('content/patterns.json', JSON.stringify(OWN_PATTERNS))
  for (const [name, text] of Object.entries(files)) write(name, text)
  const step =
    "import { layExportedContent } from './scripts/data/exportedContent.mjs'; layExportedContent(process.argv[1])"
  execFileSync(process.execPath, ['--input-type=module', '--eval', step, folder], { stdio: 'pipe' })
  const read = (name: string) => JSON.parse(readFileSync(join(folder, name), 'utf8'))
  return { lists: read('wordLists/word-lists.json'), patterns: read('patterns/rhyme-patterns.json') }
}

test('the exported files become built-in content, by id', async () => {
  const elementary = {
    id: 'elementary',
    name: 'Elementary',
    words: [
      { word: 'moon', familyId: 7 },
      { word: 'soon', familyId: 7, rhymeRole: 'favored' },
      { word: 'goon', familyId: 7, rhymeRole: 'hidden' },
      { word: 'day', familyId: 3 },
    ],
    updatedAt: new CloudTime(1_700_000_000, 5),
    preShipped: true,
  }
  const kitchen = { id: 'kitchen', name: 'Kitchen', words: [{ word: 'ice cream' }], preShipped: true }
  const aabb = { id: 'aabb', name: 'Pairs', beats: [{ group: 1, beat: 4 }], preShipped: true }
  const { lists, patterns } = setUp({
    'LyrivoCloudWordLists.json': toFileText([elementary, kitchen]),
    'LyrivoCloudPatterns.json': toFileText([aabb]),
  })
  expect(patterns).toEqual([aabb])

  mockLists = lists
  const [first, basic, last] = await loadBuiltInWordLists()
  expect(first).toEqual({
    ...elementary,
    words: elementary.words.map(entry => ({ ...entry, familyId: entry.familyId === 7 ? 1 : 2 })),
    updatedAt: { type: 'firestore/timestamp/1.0', seconds: 1_700_000_000, nanoseconds: 5 },
  })
  expect(basic?.words.map(({ word }) => word)).toEqual(['cat', 'hat'])
  expect(last).toEqual(kitchen)
})

test('missing and empty files change nothing; a damaged one is named', () => {
  const own = { lists: OWN_LISTS, patterns: OWN_PATTERNS }
  expect(setUp({})).toEqual(own)
  expect(setUp({ 'LyrivoCloudWordLists.json': '', 'LyrivoCloudPatterns.json': '[]' })).toEqual(own)
  expect(() => setUp({ 'LyrivoCloudPatterns.json': '[{"id": "aa' })).toThrow(
    /LyrivoCloudPatterns.json is damaged/,
  )
})
