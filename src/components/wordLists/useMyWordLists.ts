import { startTransition, useCallback, useEffect, useState } from 'react'
import type { WordListEditorProps } from '@/components/wordListEditor'
import type { WordList } from '@/core'
import type { ScreenProps } from '@/design'
import { useStore } from '@/design'
import { clock } from '@/platform/clock'
import { LocalWordListStore, prepareWords } from '@/words'
import { EDITOR_PERMISSIONS } from './editorPermissions'
import { saveList } from './saveList'

export type MyWordLists = ReturnType<typeof useMyWordLists>

/** What both designs' screens show and do. */
export function useMyWordLists(navigation: ScreenProps<'MyContent'>['navigation']) {
  const lists = useStore(LocalWordListStore)
  const { status, load } = useLoading()
  /** Undefined shows the lists; null is a new one. */
  const [opened, setOpened] = useState<WordList | null>()
  const [opening, setOpening] = useState(0)

  // A long list is drawn in short steps.
  const edit = useCallback(
    (list: WordList | null) =>
      startTransition(() => {
        setOpened(list)
        setOpening(count => count + 1)
      }),
    [],
  )
  const openNewList = useCallback(() => edit(null), [edit])
  // The press is dealt with first: together with the lists it would hold up a slow phone.
  const close = () => void clock.after(0, () => setOpened(undefined))

  const editor: WordListEditorProps = {
    initialList: opened,
    // Another tab may save it, too, or delete it.
    latestList: opened ? (lists.find(({ id }) => id === opened.id) ?? null) : undefined,
    permissions: EDITOR_PERMISSIONS,
    keptAt: 'usercontent.wordlists.typing',
    onSave: saveList,
    onStored: setOpened,
    async onDelete() {
      if (!opened?.id) return
      await LocalWordListStore.remove(opened.id)
      close()
    },
    onPlayNow: ({ id }) =>
      navigation.navigate('PlayMenu', { preselectWordListId: id, preselectWordListSource: 'local' }),
    onCancel: close,
  }

  return {
    lists,
    status,
    retry: load,
    openList: edit,
    openNewList,
    /** Null while the lists are on show. */
    editor: opened === undefined ? null : editor,
    /** Another one for each editor. */
    opening,
  }
}

function useLoading() {
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading')
  const load = useCallback(async () => {
    setStatus((await LocalWordListStore.initialize()) ? 'ready' : 'failed')
  }, [])
  useEffect(() => {
    void load()
    void prepareWords() // the play menu and the games then know of every change
  }, [load])
  return { status, load }
}
