/*
 * Draws the bar above a table in one of two forms: search, filters, tools and the way to the trash
 * for the active records, or search, the way back and the purge button for the trash. What is
 * chosen and which view is open come in as props and change through `show`, `choose` and
 * `setSearch`. Only the typed search text and the progress of a purge are kept here.
 */
import { memo, type ReactNode, useState } from 'react'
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
import { SideScroll, useResponsiveLayout } from '@/design'
import { FilterMenu } from './FilterMenu'
import { purge } from './recordActions'
import { chosenOption } from './rowsOf'
import type { TableFilter, TableKind, Trashable } from './tableKind'
import type { Table } from './useTable'

/**
 * Taken from what the table's hook returns, so a field added to its `bar` becomes a required or
 * optional prop here without being written twice.
 */
type Bar<Row extends Trashable> = Table<Row>['bar']

interface TableToolbarProps<Row extends Trashable> extends Bar<Row> {
  kind: TableKind<Row>
  filters: readonly TableFilter<Row>[]
  mayEdit: boolean
  /** Stands between the filters and the trash; on a phone in front, where it is in sight. */
  tools?: ReactNode
}

function Toolbar<Row extends Trashable>({
  kind,
  filters,
  mayEdit,
  tools,
  view,
  trashedCount,
  expired,
  chosen,
  show,
  choose,
  setSearch,
}: TableToolbarProps<Row>) {
  const { title, search } = kind
  const isPhone = useResponsiveLayout().breakpoint === 'phone'
  // The key decides whether typed text outlives a change of view. A kept search has the same key
  // in both views, so the box stays; otherwise the key goes from 'active' to 'trash' and React
  // mounts an empty box. Mounting does not call `onChange`, so whoever holds the search words must
  // clear them separately.
  const searchBox = search && (
    <SearchBox key={search.isKept ? '' : view} label={search.label[view]} onChange={setSearch} />
  )
  if (view === 'trash') {
    return (
      <DmsToolbar>
        <DmsToolbarTitle>{title}</DmsToolbarTitle>
        {searchBox}
        <DmsBackToActiveButton onPress={() => show('active')} />
        <PurgeButton kind={kind} expired={expired} />
      </DmsToolbar>
    )
  }
  return (
    <DmsToolbar>
      <DmsToolbarTitle>{title}</DmsToolbarTitle>
      {searchBox}
      <Tools>
        {isPhone && tools}
        {filters.map(filter => (
          <FilterMenu
            key={filter.key}
            filter={filter}
            chosen={chosenOption(filter, chosen)}
            onChange={value => choose(filter.key, value)}
          />
        ))}
        {!isPhone && tools}
        {mayEdit && <DmsTrashButton count={trashedCount} marginLeft={0} onPress={() => show('trash')} />}
      </Tools>
    </DmsToolbar>
  )
}

function PurgeButton<Row extends Trashable>({
  kind,
  expired,
}: {
  kind: TableKind<Row>
  expired: readonly Row[]
}) {
  // Label and lock in one: while it holds text, that text replaces the button's label and the
  // button is disabled.
  const [progress, setProgress] = useState('')
  // Three expired records add " (3)" to the label; with none the label has no number and the
  // button is off.
  const count = expired.length > 0 ? ` (${expired.length})` : ''
  return (
    <DmsButton
      label={progress || `Purge Over ${TRASH_RETENTION_DAYS} Days${count}`}
      color={DMS_TOOLBAR_COLORS.danger}
      disabled={expired.length === 0 || progress !== ''}
      onPress={async () => {
        // `purge` also returns when the question is declined, so the line after it restores the
        // usual label in that case as well.
        await purge(kind, expired, (done, total) => setProgress(`Purging: ${done} of ${total}`))
        setProgress('')
      }}
    />
  )
}

/** Draws when something in it changes, not with every letter of a search. */
export const TableToolbar = memo(Toolbar) as typeof Toolbar

/** On a phone they stay in one line, and leave the room to the records. */
function Tools({ children }: { children: ReactNode }) {
  // On wider screens the children get no wrapper, so they are laid out by the toolbar itself.
  if (useResponsiveLayout().breakpoint !== 'phone') return children
  return (
    <SideScroll style={styles.tools} contentContainerStyle={styles.line}>
      {children}
    </SideScroll>
  )
}

/**
 * Holds its own text, so a letter shows without the toolbar being drawn again. The text is not a
 * prop: the parent hears of it through `onChange` and can empty the box only by giving it another
 * key.
 */
function SearchBox({ label, onChange }: { label: string; onChange: (text: string) => void }) {
  const [text, setText] = useState('')
  return (
    <View style={styles.search}>
      <ConsoleField
        label={label}
        role="searchbox"
        value={text}
        onChangeText={next => {
          setText(next)
          onChange(next)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  search: { flexGrow: 1, flexBasis: 240, maxWidth: 420 },
  tools: { flexGrow: 0, marginHorizontal: -12 }, // as far as the window's edge
  line: { flexGrow: 1, alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 5 },
})
