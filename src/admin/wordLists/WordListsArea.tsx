import { useCallback, useState } from 'react'
import { useAdminAuth } from '@/admin/access'
import { ConsoleData } from '@/admin/data'
import { DmsButton } from '@/admin/kit'
import { BehindEditor, ContentTable, type RowAction, useOpened } from '@/admin/tables'
import { WordListEditor } from '@/components/wordListEditor'
import type { WordList } from '@/core'
import { useStore } from '@/design'
import { dialogs } from '@/platform/dialogs'
import { cloudLists, type WordPackSummary } from '@/words'
import { exportList } from './exportList'
import { IdealWordList } from './IdealWordList'
import { TSVImportModal } from './import/TSVImportModal'
import { rescoring } from './rescoring'
import { toEditorList } from './toEditorList'
import { useListEditing } from './useListEditing'
import { useScoredLists } from './useScoredLists'
import { WORD_LIST_FILTERS, WORD_LIST_TABLE } from './wordListTable'

const ACTIONS: readonly RowAction<WordPackSummary>[] = [
  { label: 'Export', sign: '⬇', onPress: ({ id }) => void exportList(id) },
]

/** The app's own word lists. */
export function WordListsArea() {
  const mayEdit = useAdminAuth().can('wordLists', 'edit')
  const lists = useScoredLists(useStore(ConsoleData, state => state.wordLists))
  const editing = useOpened<WordList>()
  const editor = useListEditing(editing, mayEdit)
  const isRescoring = useStore(rescoring, ({ isRunning }) => isRunning)
  const [dialog, setDialog] = useState<'ideal' | 'import' | null>(null)
  const closeDialog = () => setDialog(null)

  const { open, create } = editing
  const openRow = useCallback(
    ({ id }: WordPackSummary) => {
      const list = cloudLists()?.getPack(id)
      if (list) return open(toEditorList(list))
      void dialogs.tell('Editor unavailable', `Could not find pack "${id}" in provider`)
    },
    [open],
  )
  return (
    <BehindEditor editor={editing.opened && <WordListEditor key={editing.opening} {...editor} />}>
      <ContentTable
        kind={WORD_LIST_TABLE}
        rows={lists}
        mayEdit={mayEdit}
        filters={WORD_LIST_FILTERS}
        actions={ACTIONS}
        onOpen={openRow}
        tools={
          <>
            <DmsButton label="Ideal Word List" onPress={() => setDialog('ideal')} />
            {mayEdit && (
              <>
                <DmsButton label="New List" disabled={isRescoring} onPress={() => create()} />
                <DmsButton label="New Ai List" disabled={isRescoring} onPress={() => setDialog('import')} />
              </>
            )}
          </>
        }
      />
      <IdealWordList visible={dialog === 'ideal'} onClose={closeDialog} />
      <TSVImportModal
        visible={dialog === 'import'}
        onClose={closeDialog}
        onImport={list => {
          create(list)
          closeDialog()
        }}
      />
    </BehindEditor>
  )
}
