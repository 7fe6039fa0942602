import { type ReactNode, startTransition, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  ConsoleField,
  DMS_TOOLBAR_COLORS,
  DmsBackToActiveButton,
  DmsButton,
  DmsToolbar,
  DmsToolbarTitle,
  DmsTrashButton,
} from '@/admin/kit'
import { TRASH_RETENTION_DAYS } from '@/core'
import { FilterMenu } from './FilterMenu'
import { chosenOption } from './rowsOf'
import type { TableFilter, TableKind, Trashable } from './tableKind'
import type { Table } from './useTable'

interface TableToolbarProps<Row extends Trashable> {
  kind: TableKind<Row>
  table: Table<Row>
  filters: readonly TableFilter<Row>[]
  mayEdit: boolean
  /** Stands between the filters and the trash. */
  tools?: ReactNode
  onPurge: () => void
}

export function TableToolbar<Row extends Trashable>({
  kind: { title, search },
  table,
  filters,
  mayEdit,
  tools,
  onPurge,
}: TableToolbarProps<Row>) {
  const { view, trashedCount, expired, chosen, setView } = table
  const searchBox = search && (
    <SearchBox
      key={search.isKept ? '' : view}
      label={search.label[view]}
      first={table.search}
      onChange={table.setSearch}
    />
  )
  if (view === 'trash') {
    const count = expired.length > 0 ? ` (${expired.length})` : ''
    return (
      <DmsToolbar>
        <DmsToolbarTitle>{title}</DmsToolbarTitle>
        {searchBox}
        <DmsBackToActiveButton onPress={() => setView('active')} />
        <DmsButton
          label={`Purge Over ${TRASH_RETENTION_DAYS} Days${count}`}
          color={DMS_TOOLBAR_COLORS.danger}
          disabled={expired.length === 0}
          onPress={onPurge}
        />
      </DmsToolbar>
    )
  }
  return (
    <DmsToolbar>
      <DmsToolbarTitle>{title}</DmsToolbarTitle>
      {searchBox}
      {filters.map(filter => (
        <FilterMenu
          key={filter.key}
          filter={filter}
          chosen={chosenOption(filter, chosen)}
          onChange={value => table.choose(filter.key, value)}
        />
      ))}
      {tools}
      {mayEdit && <DmsTrashButton count={trashedCount} marginLeft={0} onPress={() => setView('trash')} />}
    </DmsToolbar>
  )
}

/** What is typed stands there at once; the rows follow. */
function SearchBox({
  label,
  first,
  onChange,
}: {
  label: string
  first: string
  onChange: (text: string) => void
}) {
  const [text, setText] = useState(first)
  return (
    <View style={styles.search}>
      <ConsoleField
        label={label}
        role="searchbox"
        value={text}
        onChangeText={next => {
          setText(next)
          startTransition(() => onChange(next))
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ search: { flexGrow: 1, flexBasis: 240, maxWidth: 420 } })
