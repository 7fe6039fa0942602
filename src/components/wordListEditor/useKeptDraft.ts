import { useEffect } from 'react'
import { typing } from '@/components/editor'
import { StorageService, type WordList } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { presence } from '@/platform/presence'
import type { ListEditor } from './useListEditor'

/** Of new lists. Earlier versions kept every list's draft here. */
const KEY = 'usercontent.wordlists.typing'
const GO_ON = 'Go on typing'
/** Long lists take a moment to write, which is not to come between two letters. */
const REST_MS = 1000

interface Kept {
  /** Null for a new list. */
  listId: string | null
  draft: WordList
}

const keyOf = (listId: string | null) => (listId === null ? KEY : `${KEY}.${listId}`)

async function findKept(listId: string | null) {
  for (const key of [keyOf(listId), KEY]) {
    const kept = await StorageService.get<Kept>(key)
    if (kept?.draft && kept.listId === listId) return { key, draft: kept.draft }
  }
  return null
}

/** What was typed outlives an app that ends without a word. It waits for the next time that the list is opened. */
export function useKeptDraft(editor: ListEditor, listId: string | null, isWanted: boolean) {
  useEffect(() => {
    if (!isWanted) return
    const key = keyOf(listId)
    let isOpen = true
    let isKept = false
    let wasSaved = false
    let cancel = () => {}
    let leave = () => {}
    const drop = () => {
      isKept = false
      void StorageService.remove(key)
    }
    const keep = () => {
      cancel()
      if (editor.hasEdits()) {
        isKept = true
        void StorageService.set(key, { listId, draft: editor.getState().draft } satisfies Kept)
      } else if (isKept) drop()
    }
    const keepLater = () => {
      cancel = clock.after(REST_MS, () => (typing.isGoingOn() ? keepLater() : keep()))
    }
    const offer = async () => {
      const isElsewhere = await presence.isInOtherTab(key)
      if (!isOpen) return
      leave = presence.show(key)
      const kept = isElsewhere ? null : await findKept(listId)
      if (!isOpen || !kept) return
      const answer = await dialogs.ask({
        title: 'Go on where you stopped?',
        message: 'The app was closed while you were typing this list. Your text is still here.',
        buttons: [
          { text: 'Drop it', style: 'destructive' },
          { text: GO_ON, style: 'success' },
        ],
      })
      if (!isOpen || answer === null) return // asked again the next time
      isKept = true
      if (answer === GO_ON) editor.edit(kept.draft)
      keep()
      if (kept.key !== key) await StorageService.remove(kept.key)
    }
    void offer()
    const stops = [
      editor.subscribe(({ isSaved }) => {
        cancel()
        if (isSaved && !wasSaved) keep()
        else keepLater()
        wasSaved = isSaved
      }),
      appState.subscribe(state => {
        if (state !== 'active' && editor.isDirty()) keep()
      }),
    ]
    return () => {
      isOpen = false
      for (const stop of stops) stop()
      cancel()
      leave()
      if (!isKept) return
      // The editor may show another list by now, and a new one has an id once it is stored.
      const isSameList = () => editor.getState().draft.id === (listId ?? '')
      void editor.settled().then(() => (isSameList() && editor.hasEdits()) || drop())
    }
  }, [editor, listId, isWanted])
}
