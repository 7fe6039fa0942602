import { startTransition, useCallback, useState } from 'react'

interface Opened<Row> {
  /** Null starts a new one; a new one may also start from some of its fields. */
  record: Row | null
  isCreate: boolean
}

/** Which record stands in the editor. */
export function useOpened<Row>() {
  const [opened, setOpened] = useState<Opened<Row> | null>(null)
  const [opening, setOpening] = useState(0)
  const show = useCallback(
    (record: Row | null, isCreate: boolean) =>
      // A long form is drawn in short steps.
      startTransition(() => {
        setOpened({ record, isCreate })
        setOpening(count => count + 1)
      }),
    [],
  )
  return {
    /** Null while the table is on show. */
    opened,
    /** Another one for each editor. */
    opening,
    open: useCallback((record: Row) => show(record, false), [show]),
    create: useCallback((seed: Row | null = null) => show(seed, true), [show]),
    /** Takes what has been stored of the record that is open. */
    keep: useCallback((record: Row) => setOpened({ record, isCreate: false }), []),
    close: useCallback(() => setOpened(null), []),
  }
}
