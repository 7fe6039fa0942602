import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { ConsoleData } from '@/admin/data'
import { trashEdited, type useOpened } from '@/admin/tables'
import type { WordListEditorPermissions, WordListEditorProps } from '@/components/wordListEditor'
import { messageOf, PreferencesManager, type WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { saveList, withListId } from './saveList'
import { WORD_LIST_TABLE } from './wordListTable'

const permissionsOf = (mayEdit: boolean): WordListEditorPermissions => ({
  canSave: mayEdit,
  canDelete: mayEdit,
  canPlayNow: mayEdit,
  canEditId: mayEdit,
  canEditPublicList: mayEdit,
  canEditWordListType: mayEdit,
  canEditReleaseDate: mayEdit,
  canEditMinAppVersion: mayEdit,
  canEditSchemaVersion: mayEdit,
  canEditOwnerId: mayEdit,
  showProtectedBadge: true,
  showSchemaInternals: true,
})

/** What the editor does with the app's own lists. */
export function useListEditing(
  { opened, revision, open, close }: ReturnType<typeof useOpened<WordList>>,
  mayEdit: boolean,
): WordListEditorProps {
  const navigation = useNavigation()
  /** The table and the play menu follow a save a moment later. */
  const refresh = useRef(Promise.resolve())
  return {
    initialList: opened?.record,
    revision,
    permissions: permissionsOf(mayEdit),
    async onSave(list, options) {
      const stored = await saveList(list, options)
      refresh.current = ConsoleData.refreshQuietly('wordList')
      return stored
    },
    withId: withListId,
    onStored: open,
    onDelete: () => trashEdited(WORD_LIST_TABLE, opened?.record?.id, close),
    async onPlayNow({ id }) {
      try {
        await refresh.current
        await PreferencesManager.setPreference('game', 'wordList', id)
        navigation.navigate('PlayMenu')
      } catch (error) {
        await dialogs.ask({ title: 'Play Now failed', message: messageOf(error) })
      }
    },
    onCancel: close,
  }
}
