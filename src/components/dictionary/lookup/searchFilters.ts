/*
 * Defines the filters of a rhyme search and turns them into a query for the engine and an order
 * for its answer. Each filter is a list of options whose first entry supplies the default, so the
 * menus and `DEFAULT_FILTERS` cannot drift apart. A search passes its filters to `queryOf` before
 * asking and its matches to `inOrder` afterwards; sorting takes no part in the query itself.
 */
import { inAlphabet } from '@/core'
import type { RhymeMatch, RhymeQuery, RhymeType } from '@/words'

export interface RhymeSearchFilters {
  rhymeType: readonly RhymeType[]
  /** How often a word is used, on the Zipf scale; null takes every word. */
  commonality: { minZipf?: number; maxZipf?: number } | null
  /** 4 stands for four and more; null for any number. */
  syllableCount: 1 | 2 | 3 | 4 | null
  sortBy: 'frequency' | 'alpha' | 'syllables'
}

interface Option<Value> {
  label: string
  value: Value
}

/** The first option is the default. */
type Options<Field extends keyof RhymeSearchFilters> = readonly [
  Option<RhymeSearchFilters[Field]>,
  ...Option<RhymeSearchFilters[Field]>[],
]

export const SORT_OPTIONS: Options<'sortBy'> = [
  { label: 'Most Common First', value: 'frequency' },
  { label: 'A-Z', value: 'alpha' },
  { label: 'Syllables (Low→High)', value: 'syllables' },
]

export const RHYME_TYPE_OPTIONS: Options<'rhymeType'> = [
  { label: 'All Types', value: ['perfect', 'near'] },
  { label: 'Perfect Only', value: ['perfect'] },
  { label: 'Near Only', value: ['near'] },
]

/**
 * The bounds 2, 3 and 4 are those of `commonalityLabel` and have to change together with them.
 * Words that it calls "Very rare" have no option of their own.
 */
export const COMMONALITY_OPTIONS: Options<'commonality'> = [
  { label: 'All Words', value: null },
  { label: 'Common', value: { minZipf: 4 } },
  { label: 'Uncommon', value: { minZipf: 3, maxZipf: 4 } },
  { label: 'Rare', value: { minZipf: 2, maxZipf: 3 } },
]

export const SYLLABLE_OPTIONS: Options<'syllableCount'> = [
  { label: 'Any', value: null },
  { label: '1 syllable', value: 1 },
  { label: '2 syllables', value: 2 },
  { label: '3 syllables', value: 3 },
  { label: '4+ syllables', value: 4 },
]

/** In the order of the filter views. */
export const FILTER_GROUPS = [
  { title: 'Sort By', field: 'sortBy', options: SORT_OPTIONS },
  { title: 'Rhyme Type', field: 'rhymeType', options: RHYME_TYPE_OPTIONS },
  { title: 'Word Commonality', field: 'commonality', options: COMMONALITY_OPTIONS },
  { title: 'Syllable Count', field: 'syllableCount', options: SYLLABLE_OPTIONS },
] as const

export const DEFAULT_FILTERS: RhymeSearchFilters = {
  sortBy: SORT_OPTIONS[0].value,
  rhymeType: RHYME_TYPE_OPTIONS[0].value,
  commonality: COMMONALITY_OPTIONS[0].value,
  syllableCount: SYLLABLE_OPTIONS[0].value,
}

/**
 * Compares by identity, which holds for the array and object values only while the filters carry
 * the option values themselves: a freshly built `['perfect', 'near']` would count as a filter.
 */
export const isUnfiltered = (filters: RhymeSearchFilters) =>
  FILTER_GROUPS.every(({ field }) => filters[field] === DEFAULT_FILTERS[field])

/**
 * Each bound belongs to the upper label: 3.99 is "Uncommon" and 4 is "Common". A word without a
 * frequency counts as "Very rare".
 */
export function commonalityLabel(zipf: number | null): string {
  if (zipf === null || zipf < 2) return 'Very rare'
  if (zipf < 3) return 'Rare'
  return zipf < 4 ? 'Uncommon' : 'Common'
}

const MOST_RESULTS = 200
const MOST_SYLLABLES = 20

/**
 * A null filter spreads to nothing and so leaves its key out of the query. The syllable choice 4
 * becomes the range 4 to 20, while 2 becomes `syllableCount: 2`.
 */
export function queryOf(word: string, filters: RhymeSearchFilters): RhymeQuery {
  const { rhymeType, commonality, syllableCount } = filters
  return {
    word: word.toLowerCase(),
    types: [...rhymeType],
    limit: MOST_RESULTS,
    allowRestrictedSeed: true,
    ...commonality,
    ...(syllableCount === 4
      ? { syllableRange: { min: 4, max: MOST_SYLLABLES } }
      : syllableCount && { syllableCount }),
  }
}

/** A new list: the engine shares its own with everybody who asked the same. */
export function inOrder(
  matches: readonly RhymeMatch[],
  sortBy: RhymeSearchFilters['sortBy'],
): readonly RhymeMatch[] {
  if (sortBy === 'alpha') return [...matches].sort((a, b) => inAlphabet(a.word, b.word))
  if (sortBy === 'syllables') {
    // Matches without a syllable count are taken as 0 and come first.
    return [...matches].sort((a, b) => (a.syllableCount ?? 0) - (b.syllableCount ?? 0))
  }
  // The engine's own order is kept, and its own array is passed on, so callers must not change it.
  return matches
}
