/*
 * Checks how rows are sorted, searched and filtered, and how the days left in the trash are
 * worded. Four small songs serve all the list tests, and their ids joined into one string show
 * which rows came out and in what order.
 */
import { filteredRows, foundRows, nextSorting, sortedRows } from './rowsOf'
import type { TableFilter, TableKind } from './tableKind'
import { daysLeftCell } from './trashCells'

const now = new Date('2026-05-10T12:00:00Z')
const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000)
// The clock stands still at `now`, so ages counted from the current time come out the same on each
// run.
beforeEach(() => jest.useFakeTimers({ now }))
afterEach(() => jest.useRealTimers())

interface Song {
  id: string
  name?: string
  out?: number
  deletedAt?: Date
}
/**
 * Two songs share a name to show that equal ones keep their order, 'b' lacks `out`, and only 'd'
 * is in the trash.
 */
const songs: Song[] = [
  { id: 'a', name: 'beta', out: 2 },
  { id: 'b', name: 'Alpha' },
  { id: 'c', name: 'beta', out: 1 },
  { id: 'd', name: 'old', deletedAt: daysAgo(3) },
]
/**
 * Has just the part that sorting reads. A missing `out` becomes the highest value going up and the
 * lowest going down, which puts it last both ways.
 */
const kind = {
  sorting: { values: { out: (song: Song, isUp: boolean) => song.out ?? (isUp ? Infinity : -Infinity) } },
} as unknown as TableKind<Song>
const idsOf = (rows: readonly Song[]) => rows.map(({ id }) => id).join('')

test('columns sort both ways, with equal and missing values where they belong', () => {
  const sorted = (key: string, ascending: boolean) =>
    idsOf(sortedRows(kind, songs, 'active', { key, ascending }))
  // Going down gives 'acb', not 'cab': the equal 'a' and 'c' are not turned round with the rest.
  expect([sorted('name', true), sorted('name', false)]).toEqual(['bac', 'acb'])
  expect([sorted('out', true), sorted('out', false)]).toEqual(['cab', 'acb'])
  expect(idsOf(sortedRows(kind, songs, 'trash', { key: 'name', ascending: true }))).toBe('d')

  // The first press on 'out' starts with the highest value because it is listed as such; the
  // second turns it round.
  const byDate = nextSorting({ key: 'name', ascending: true }, 'out', ['out'])
  expect([byDate.ascending, nextSorting(byDate, 'out', ['out']).ascending]).toEqual([false, true])
})

test('a search ignores case, and a choice that no longer exists filters nothing', () => {
  // The spaces around the word do not count either.
  expect(idsOf(foundRows(songs, ' BET ', song => song.name ?? ''))).toBe('ac')
  const filter: TableFilter<Song> = {
    key: 'name',
    label: 'Name',
    all: 'All names',
    options: () => [{ value: 'old', label: 'Old' }],
    matches: (song, value) => song.name === value,
  }
  // An empty choice and one that is not offered both leave all four songs.
  const left = ['', 'old', 'gone'].map(name => idsOf(filteredRows(songs, [filter], { name })))
  expect(left).toEqual(['abcd', 'd', 'abcd'])
})

// The count starts at 90 days and rounds up: after 83.5 days 6.5 are left, shown as 7.
test.each([
  [3, '87 days'],
  [83.5, { text: '7 days' }],
  [89, { text: '1 day' }],
  [90, { text: 'EXPIRED' }],
])('%d days in the trash', (days, cell) => {
  // Only the text is compared for marked cells; their colour and weight are left open.
  const shown = daysLeftCell({ deletedAt: daysAgo(days) })
  if (typeof cell === 'string') expect(shown).toBe(cell)
  else expect(shown).toMatchObject(cell)
})
