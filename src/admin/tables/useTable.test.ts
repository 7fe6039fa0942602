import { act, renderHook } from '@testing-library/react'
import type { TableKind } from './tableKind'
import { useTable } from './useTable'

test('who may not open the trash any more finds the table without what was searched there', () => {
  const rows = [{ name: 'Nova' }, { name: 'Old', deletedAt: new Date() }]
  const kind = {
    sorting: { first: { key: 'name', ascending: true }, values: {} },
    search: { textOf: (row: { name: string }) => row.name },
  } as unknown as TableKind<(typeof rows)[number]>
  const hook = renderHook(({ mayEdit }) => useTable(kind, rows, mayEdit), { initialProps: { mayEdit: true } })
  const shown = () => hook.result.current.shown.map(({ name }) => name)
  act(() => hook.result.current.bar.show('trash'))
  act(() => hook.result.current.bar.setSearch('old'))
  expect(shown()).toEqual(['Old'])
  hook.rerender({ mayEdit: false })
  expect(shown()).toEqual(['Nova'])
})
