/*
 * Works out which records a table shows and in what order: by view and sorting, by the chosen
 * filters, and by the search words. The functions return lists and leave the rows they are given
 * as they are. `chosenOption` is the one place that decides whether a filter counts, so the
 * toolbar and the rows agree.
 */
import { textSearch } from '@/core'
import type { FilterOption, Sorting, TableFilter, TableKind, TableView, Trashable } from './tableKind'
import { trashedAt } from './trash'

type Value = number | string

/**
 * Numbers become text here, so 10 would come before 9; a numeric column needs its own entry in
 * `sorting.values`.
 */
const fieldText = (row: object, key: string) =>
  String((row as Record<string, unknown>)[key] ?? '').toLowerCase()

const compare = (a: Value, b: Value) => (a < b ? -1 : a > b ? 1 : 0)

/** The records of one view in their order. Equal ones keep the order in which they came. */
export function sortedRows<Row extends Trashable>(
  kind: TableKind<Row>,
  rows: readonly Row[],
  view: TableView,
  { key, ascending }: Sorting,
): Row[] {
  // `filter` makes a new array, so the sorting below, which works in place, does not touch the
  // caller's.
  const shown = rows.filter(row => (trashedAt(row) !== null) === (view === 'trash'))
  const { values, trash } = kind.sorting
  // A trash with its own order ignores `key` and `ascending`.
  if (view === 'trash' && trash) return shown.sort(trash)
  const read = values[key] ?? (row => fieldText(row, key))
  const direction = ascending ? 1 : -1
  // Each value is read once per row, not at each comparison. Multiplying by `direction` leaves
  // equal rows at 0 and so in their order, which reversing the list would not.
  return shown
    .map(row => ({ row, value: read(row, ascending) }))
    .sort((a, b) => direction * compare(a.value, b.value))
    .map(({ row }) => row)
}

/** A press on the column that sorts already turns its order round. */
export function nextSorting(now: Sorting, key: string, descendingFirst: readonly string[]): Sorting {
  // From 'name' ascending, a press on 'name' gives descending; a press on another column starts
  // ascending unless it is in `descendingFirst`.
  return { key, ascending: now.key === key ? !now.ascending : !descendingFirst.includes(key) }
}

/** What is chosen of a filter, as long as it is offered. */
export function chosenOption<Row>(
  { key, options }: TableFilter<Row>,
  chosen: Readonly<Record<string, string>>,
): FilterOption | undefined {
  // The options, which may be many, are built only when something is chosen.
  return chosen[key] ? options().find(({ value }) => value === chosen[key]) : undefined
}

export const hasFilters = <Row>(
  filters: readonly TableFilter<Row>[],
  chosen: Readonly<Record<string, string>>,
) => filters.some(filter => chosenOption(filter, chosen))

/**
 * Each filter narrows what the one before it left, so a row must match all that count.
 */
export const filteredRows = <Row>(
  rows: readonly Row[],
  filters: readonly TableFilter<Row>[],
  chosen: Readonly<Record<string, string>>,
): readonly Row[] =>
  filters
    .filter(filter => chosenOption(filter, chosen))
    .reduce((left, { key, matches }) => left.filter(row => matches(row, chosen[key] ?? '')), rows)

type Search = ReturnType<typeof textSearch<Trashable>>
/**
 * Keeps one search per `textOf` function, so that function must stay the same between calls; one
 * made anew each time gets a new search each time. Entries go when their function does.
 */
const searches = new WeakMap<object, Search>()

export function foundRows<Row extends Trashable>(
  rows: readonly Row[],
  words: string,
  textOf: (row: Row) => string,
): readonly Row[] {
  const search = searches.get(textOf) ?? textSearch(textOf as (row: Trashable) => string)
  searches.set(textOf, search)
  return search.find(rows, words) as readonly Row[]
}
