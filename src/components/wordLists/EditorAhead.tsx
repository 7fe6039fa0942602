import { Activity, memo } from 'react'
import { WordListEditorV2 } from '@/components/wordListEditor'
import { EDITOR_PERMISSIONS } from './editorPermissions'
import { saveList } from './saveList'

/**
 * An empty editor that nobody sees or uses. So its code runs for the first time while the player looks for a list, and
 * not once one is opened.
 */
export const EditorAhead = memo(function EditorAhead() {
  return (
    <Activity mode="hidden">
      <WordListEditorV2 permissions={EDITOR_PERMISSIONS} onSave={saveList} />
    </Activity>
  )
})
