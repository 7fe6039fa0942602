/*
 * Describes the console's table of word lists as data: its columns, cells, sorting, search and
 * writes, with the filters in a list of their own. Cells turn a row into text or a pill, while
 * sorting takes plain values from the same row, so that 10 words come after 9 and not before. The
 * badge, the sorting and the filter for visibility all go through visibilityOf and therefore
 * agree.
 */
import { FirestoreService } from '@/admin/content'
import {
  daysLeft,
  formatDateNumeric,
  formatRelative,
  formatUpdated,
  getVisibilityBucket,
  nameSortKey,
  type TableFilter,
  type TableKind,
  VISIBILITY_BADGES,
  WORD_LIST_COLUMNS,
  WORD_LIST_TRASH_COLUMNS,
} from '@/admin/tables'
import {
  COMPLEXITY_BUCKETS,
  DEFAULT_WORD_LIST_TYPE,
  getCurrentViewer,
  inAlphabet,
  isProtectedListId,
  normalizeReleaseDate,
  WORD_LIST_TYPES,
} from '@/core'
import type { WordPackSummary } from '@/words'

type Row = WordPackSummary

function visibilityOf(row: Row) {
  // The viewer is asked on each call, not once when the module loads, because the bucket depends
  // on the present time and the app's version.
  const { now, appVersion } = getCurrentViewer()
  return getVisibilityBucket(row, now, appVersion)
}

/**
 * Without families the answer is 0, not Infinity or NaN, which would upset the sorting.
 */
const wordsPerFamily = ({ wordCount, familyCount }: Row) => (familyCount > 0 ? wordCount / familyCount : 0)
/**
 * Undefined where there is no usable date, so each caller chooses where such rows go.
 */
const timeOf = (value: unknown) => normalizeReleaseDate(value)?.getTime()

/** Lists without a score come in the order of their buckets. */
const complexityRank = ({ complexity, complexityScore }: Row) =>
  complexityScore ?? Math.max(0, (COMPLEXITY_BUCKETS as readonly unknown[]).indexOf(complexity))

const name = (row: Row) => ({
  text: row.name,
  isBold: true,
  tag: isProtectedListId(row.id) ? 'protected' : undefined,
})
/**
 * A missing type shows as a dash here, although the type filter counts it as the default one.
 */
const type = ({ wordListType }: Row) => (wordListType ? { text: wordListType, pill: '#3A3A3A' } : '—')
/**
 * Used under two keys, as the trash has a column of its own for the same number.
 */
const wordCount = (row: Row) => String(row.wordCount ?? 0)
const familyCount = (row: Row) => String(row.familyCount ?? 0)

export const WORD_LIST_TABLE: TableKind<Row> = {
  title: 'Word Lists',
  noun: 'list',
  resourceType: 'wordList',
  idOf: row => row.id,
  nameOf: row => row.name,
  nameKey: 'name',
  isProtected: row => isProtectedListId(row.id),
  columns: { active: WORD_LIST_COLUMNS, trash: WORD_LIST_TRASH_COLUMNS },
  cells: {
    name,
    wordListType: type,
    complexity({ complexity, complexityScore }) {
      if (!complexity) return '—'
      // Compared with undefined so that a score of 0 is still shown; a score of 12 in the bucket
      // Complex reads "(12) Complex".
      return complexityScore === undefined ? complexity : `(${complexityScore}) ${complexity}`
    },
    wordCount,
    familyCount,
    // 7 words in 2 families show as "3.5". No families show as a dash, though such a row sorts as
    // 0.
    wordsPerFamily: row => (row.familyCount > 0 ? wordsPerFamily(row).toFixed(1) : '—'),
    visibility(row) {
      // VISIBILITY_BADGES needs an entry for each bucket that visibilityOf can give, or taking it
      // apart would throw.
      const { label, color } = VISIBILITY_BADGES[visibilityOf(row)]
      return { text: label, pill: color }
    },
    releaseDate: row => formatDateNumeric(row.releaseDate),
    updatedAt: row => formatUpdated(row.updatedAt),
    // The trash's own columns.
    type,
    words: wordCount,
    families: familyCount,
    trashed: row => formatRelative(row.deletedAt),
  },
  sorting: {
    first: { key: 'updatedAt', ascending: false },
    values: {
      name: row => nameSortKey(row.name),
      complexity: complexityRank,
      // A missing count sorts as 0, the same number its cell shows.
      wordCount: row => row.wordCount ?? 0,
      familyCount: row => row.familyCount ?? 0,
      wordsPerFamily,
      visibility: visibilityOf,
      // Lists without a date come last in both directions.
      releaseDate: (row, ascending) => timeOf(row.releaseDate) ?? (ascending ? Infinity : -Infinity),
      // Rows without a date count as 1970 and so stand at the end of the table's first order,
      // newest on top.
      updatedAt: row => timeOf(row.updatedAt) ?? 0,
    },
    descendingFirst: ['complexity', 'wordCount', 'familyCount', 'wordsPerFamily', 'releaseDate', 'updatedAt'],
    // What ends first stands first.
    trash: (a, b) => (daysLeft(a) ?? 0) - (daysLeft(b) ?? 0) || inAlphabet(a.name ?? '', b.name ?? ''),
  },
  search: {
    label: { active: 'Search by name or description…', trash: 'Search trash by name…' },
    // Without the empty defaults a missing description would be searched as the word "undefined".
    textOf: ({ name = '', description = '' }) => `${name} ${description}`,
  },
  emptyTexts: { all: 'No word packs found', filtered: 'No word lists match your filters.' },
  tintsExpired: true,
  writes: {
    softDelete: FirestoreService.softDeleteWordList,
    restore: FirestoreService.restoreWordList,
    remove: FirestoreService.deleteWordList,
  },
}

const optionsOf = (values: readonly string[]) => values.map(value => ({ value, label: value }))

/**
 * The keys of the badges serve as values, so they can be compared with what visibilityOf answers.
 */
const VISIBILITIES = Object.entries(VISIBILITY_BADGES).map(([value, { label }]) => ({ value, label }))
const TYPES = optionsOf(WORD_LIST_TYPES)
const COMPLEXITIES = optionsOf(COMPLEXITY_BUCKETS)

export const WORD_LIST_FILTERS: readonly TableFilter<Row>[] = [
  {
    key: 'visibility',
    label: 'Visibility',
    all: 'All visibility',
    // The choices are built once, and the same array is given out on each call.
    options: () => VISIBILITIES,
    matches: (row, value) => visibilityOf(row) === value,
  },
  {
    key: 'type',
    label: 'Type',
    all: 'All types',
    options: () => TYPES,
    // Lists that name no type are found under the default one.
    matches: (row, value) => (row.wordListType ?? DEFAULT_WORD_LIST_TYPE) === value,
  },
  {
    key: 'complexity',
    label: 'Complexity',
    all: 'All complexities',
    options: () => COMPLEXITIES,
    // A list without a complexity is found under the first bucket, although its cell shows a dash.
    // complexityRank places it there too when it has no score.
    matches: (row, value) => (row.complexity ?? COMPLEXITY_BUCKETS[0]) === value,
  },
]
