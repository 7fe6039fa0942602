import { useCallback, useMemo, useState } from 'react'
import { filteredRows, foundRows, hasFilters, nextSorting, sortedRows } from './rowsOf'
import type { TableFilter, TableKind, TableView, Trashable } from './tableKind'
import { isExpired, trashedAt } from './trash'

const NO_FILTERS: readonly never[] = []

/** What a table shows of its records, and how people have set it. */
export function useTable<Row extends Trashable>(
  kind: TableKind<Row>,
  rows: readonly Row[],
  mayEdit: boolean,
  filters: readonly TableFilter<Row>[] = NO_FILTERS,
) {
  const [chosenView, setView] = useState<TableView>('active')
  const view = mayEdit ? chosenView : 'active'
  const [search, setSearch] = useState('')
  const [chosen, setChosen] = useState<Readonly<Record<string, string>>>({})
  const [sorting, setSorting] = useState(kind.sorting.first)

  const { trashed, expired } = useMemo(() => {
    const trashed = rows.filter(row => trashedAt(row) !== null)
    return { trashed, expired: trashed.filter(row => isExpired(row) && !kind.isProtected?.(row)) }
  }, [kind, rows])
  const sorted = useMemo(() => sortedRows(kind, rows, view, sorting), [kind, rows, view, sorting])
  const isActive = view === 'active'
  const filtered = useMemo(
    () => (isActive ? filteredRows(sorted, filters, chosen) : sorted),
    [sorted, filters, chosen, isActive],
  )
  const textOf = kind.search?.textOf
  const shown = useMemo(
    () => (textOf ? foundRows(filtered, search, textOf) : filtered),
    [filtered, search, textOf],
  )
  const isSearched = search.trim() !== ''

  const isSearchKept = kind.search?.isKept
  const show = useCallback(
    (next: TableView) => {
      setView(next)
      if (!isSearchKept) setSearch('')
    },
    [isSearchKept],
  )
  if (view !== chosenView) show(view)
  const choose = useCallback(
    (key: string, value: string) => setChosen(before => ({ ...before, [key]: value })),
    [],
  )
  const sortBy = useCallback(
    (key: string) => setSorting(before => nextSorting(before, key, kind.sorting.descendingFirst)),
    [kind],
  )

  return {
    shown,
    total: sorted.length,
    isSearched,
    isFiltered: isActive && (isSearched || hasFilters(filters, chosen)),
    sorting,
    sortBy,
    /** What the toolbar shows and sets. None of it changes while people type. */
    bar: { view, trashedCount: trashed.length, expired, chosen, show, choose, setSearch },
  }
}

export type Table<Row extends Trashable> = ReturnType<typeof useTable<Row>>
