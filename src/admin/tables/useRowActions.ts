import { useCallback, useMemo, useState } from 'react'
import { deleteForever, moveToTrash, restore } from './recordActions'
import type { RowAction, TableKind, TableView, Trashable } from './tableKind'

interface Given<Row extends Trashable> {
  kind: TableKind<Row>
  view: TableView
  mayEdit: boolean
  actions: readonly RowAction<Row>[]
  onOpen: (row: Row) => void
}

/** The buttons at the end of each row, and which records are being written at the moment. */
export function useRowActions<Row extends Trashable>({ kind, view, mayEdit, actions, onOpen }: Given<Row>) {
  const [busyIds, setBusyIds] = useState<ReadonlySet<string>>(new Set())

  const writing = useCallback(
    (write: (kind: TableKind<Row>, row: Row) => Promise<void>) => async (row: Row) => {
      const id = kind.idOf(row)
      setBusyIds(ids => new Set(ids).add(id))
      await write(kind, row)
      setBusyIds(ids => new Set([...ids].filter(other => other !== id)))
    },
    [kind],
  )

  const rowActions = useMemo((): readonly RowAction<Row>[] => {
    const { isProtected } = kind
    if (view === 'trash') {
      return [
        { label: '↻ Restore', onPress: writing(restore) },
        { label: '🔥 Delete', onPress: writing(deleteForever), isOff: isProtected },
      ]
    }
    const edit = { label: mayEdit ? 'Edit' : 'Open', sign: '✎', onPress: onOpen }
    const trash = { label: 'Move to Trash', sign: '🗑', onPress: writing(moveToTrash), isOff: isProtected }
    return mayEdit ? [edit, ...actions, trash] : [edit, ...actions]
  }, [kind, view, mayEdit, actions, onOpen, writing])

  return { rowActions, busyIds }
}
