/*
 * Turns what happens in the written view into changes that go to `editor.edit`, either as an
 * object or as a function of the draft. The row handlers use the function, since the new rows
 * depend on those the draft holds at that moment.
 */
import { useMemo } from 'react'
import { type Editor, typing } from '@/components/editor'
import type { DetailEdits } from '@/components/feed'
import { type AnnouncementDraft, type StoredAnnouncement, withTitle } from './announcementDraft'

export type AnnouncementEditor = Editor<AnnouncementDraft, StoredAnnouncement>
export type Chooser = 'category' | 'hero' | 'gradient' | 'image' | 'cta'

/**
 * Each added row starts as this same object. An edit copies the row before it sets a key, so this
 * one stays empty.
 */
const EMPTY_ROW = { label: '', value: '' }

/** What the view in which the announcement is written reports, as changes of the draft. */
export function useDetailEdits(
  editor: AnnouncementEditor,
  isCreate: boolean,
  openChooser: (chooser: Chooser) => void,
): DetailEdits {
  return useMemo(
    () => ({
      onEditField: openChooser,
      onEditText: (field, text) =>
        editor.edit(field === 'title' ? withTitle(text, isCreate) : { [field]: text }),
      // A draft without rows keeps null here, and an index that no row has changes nothing.
      onEditDataRow: (index, key, text) =>
        editor.edit(({ dataRows }) => ({
          dataRows: dataRows?.map((row, at) => (at === index ? { ...row, [key]: text } : row)) ?? null,
        })),
      onAddDataRow() {
        typing.report()
        editor.edit(({ dataRows }) => ({ dataRows: [...(dataRows ?? []), EMPTY_ROW] }))
      },
      onRemoveDataRow(index) {
        typing.report() // to the row that still has this place
        editor.edit(({ dataRows }) => {
          // Null, not an empty list, stands for no rows: of two rows the first removal leaves one,
          // the second leaves null.
          const left = dataRows?.filter((_, at) => at !== index)
          return { dataRows: left?.length ? left : null }
        })
      },
    }),
    [editor, isCreate, openChooser],
  )
}
