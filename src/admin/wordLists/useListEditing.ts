/*
 * Gives the shared list editor what it needs to work on the console's lists: the opened record,
 * the rights, and the callbacks. Saving goes through saveList, and keep receives what was stored.
 * Play Now first checks that the play menu offers the list, then navigates there with its id.
 * Meanwhile latestList follows the console's data, so the editor can see a newer state of the list
 * it has open.
 */
import { useNavigation } from '@react-navigation/native'
import { useContext, useEffect, useMemo, useRef } from 'react'
import { ConsoleData } from '@/admin/data'
import { getVisibilityBucket, trashEdited, type useOpened } from '@/admin/tables'
import { EditorsShown } from '@/components/editor'
import type { WordListEditorPermissions, WordListEditorProps } from '@/components/wordListEditor'
import { getCurrentViewer, isVisibleToViewer, messageOf, type WordList } from '@/core'
import { useStore } from '@/design'
import { dialogs } from '@/platform/dialogs'
import { cloudLists } from '@/words'
import { saveList, withListId } from './saveList'
import { toEditorList } from './toEditorList'
import { WORD_LIST_TABLE } from './wordListTable'

/**
 * One right decides all that can be changed; the badge and the schema's internals are shown even
 * to those who may only look.
 */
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

const REASONS: Partial<Record<ReturnType<typeof getVisibilityBucket>, string>> = {
  scheduled: 'This list comes out later. Until then the play menu does not offer it.',
  gated: 'This list is for a newer version of the app. The play menu does not offer it here.',
}

/** The play menu would open with another list. */
function mustBeOffered(id: string): void {
  const list = cloudLists()?.getPack(id)
  const viewer = getCurrentViewer()
  // A list that the app does not hold passes too, as there is nothing to judge it by.
  if (!list || isVisibleToViewer(list, viewer)) return
  const reason = REASONS[getVisibilityBucket(list, viewer.now, viewer.appVersion)]
  // Buckets without an entry in REASONS get this general sentence.
  throw new Error(reason ?? 'The play menu does not offer this list.')
}

/** What the editor does with the app's own lists. */
export function useListEditing(
  { opened, keep, close }: ReturnType<typeof useOpened<WordList>>,
  mayEdit: boolean,
): WordListEditorProps {
  const navigation = useNavigation()
  const lists = useStore(ConsoleData, state => state.wordLists)
  // A new list has nothing stored to compare with, so no latest state is looked up for it.
  const id = opened?.isCreate ? undefined : opened?.record?.id
  // The content comes from cloudLists; lists is there to have it fetched again when the console's
  // data change. The memo also keeps the object the same between renders, since toEditorList
  // builds a new one on each call.
  const latestList = useMemo(() => {
    const list = lists && id ? cloudLists()?.getPack(id) : undefined
    return list && toEditorList(list)
  }, [lists, id])
  /** Whoever has gone elsewhere while the list was saved stays there. */
  const isWaitedFor = useRef(false)
  // useContext must stay on the left: behind the && it would be skipped while nothing is open, and
  // React needs the same hooks in each render.
  const isShown = useContext(EditorsShown) && opened !== null
  // Without a dependency list this runs after each render. A ref is needed because a callback from
  // an earlier render would still hold the old value.
  useEffect(() => {
    isWaitedFor.current = isShown
  })
  return {
    initialList: opened?.record,
    isCreate: opened?.isCreate,
    keptAt: 'console.wordLists.typing',
    latestList,
    permissions: permissionsOf(mayEdit),
    onSave: saveList,
    withId: withListId,
    onStored: keep,
    onDelete: () => trashEdited(WORD_LIST_TABLE, opened?.record?.id, close),
    // This id is the played list's own; the outer one is undefined for a new list.
    async onPlayNow({ id }) {
      if (!isWaitedFor.current || !navigation.isFocused()) return
      try {
        mustBeOffered(id)
        navigation.navigate('PlayMenu', { preselectWordListId: id })
      } catch (error) {
        await dialogs.tell('Play Now failed', messageOf(error))
      }
    },
    onCancel: close,
  }
}
