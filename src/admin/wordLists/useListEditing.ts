import { useNavigation } from '@react-navigation/native'
import { useMemo } from 'react'
import { ConsoleData, useConsoleData } from '@/admin/data'
import { trashEdited, type useOpened } from '@/admin/tables'
import type { WordListEditorPermissions, WordListEditorProps } from '@/components/wordListEditor'
import { messageOf, PreferencesManager, type WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { cloudLists, toEditorList } from './cloudLists'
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
  const lists = useConsoleData(state => state.wordLists)
  const id = opened?.isCreate ? undefined : opened?.record?.id
  const latestList = useMemo(() => {
    const list = lists && id ? cloudLists()?.getPack(id) : undefined
    return list && toEditorList(list)
  }, [lists, id])
  return {
    initialList: opened?.record,
    latestList,
    revision,
    permissions: permissionsOf(mayEdit),
    async onSave(list, options) {
      const stored = await saveList(list, options)
      await ConsoleData.refreshQuietly('wordList') // whoever opens it again at once finds what was saved
      return stored
    },
    withId: withListId,
    onStored: open,
    onDelete: () => trashEdited(WORD_LIST_TABLE, opened?.record?.id, close),
    async onPlayNow({ id }) {
      try {
        await PreferencesManager.setPreference('game', 'wordList', id)
        navigation.navigate('PlayMenu')
      } catch (error) {
        await dialogs.ask({ title: 'Play Now failed', message: messageOf(error) })
      }
    },
    onCancel: close,
  }
}
