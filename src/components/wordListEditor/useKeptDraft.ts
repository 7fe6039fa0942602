import { useEffect } from 'react'
import { StorageService, type WordList } from '@/core'
import { appState } from '@/platform/appState'
import { dialogs } from '@/platform/dialogs'
import type { ListEditor } from './useListEditor'

const KEY = 'usercontent.wordlists.typing'
const GO_ON = 'Go on typing'

interface Kept {
  /** Null for a new list. */
  listId: string | null
  draft: WordList
}

/** A device may end an app that is away. What was typed then waits for the next time that the list is opened. */
export function useKeptDraft(editor: ListEditor, listId: string | null, isWanted: boolean) {
  useEffect(() => {
    if (!isWanted) return
    let isOpen = true
    let isKept = false
    const offer = async () => {
      const kept = await StorageService.get<Kept>(KEY)
      if (!isOpen || !kept?.draft || kept.listId !== listId) return
      const answer = await dialogs.ask({
        title: 'Go on where you stopped?',
        message: 'The app was closed while you were typing this list. Your text is still here.',
        buttons: [
          { text: 'Drop it', style: 'destructive' },
          { text: GO_ON, style: 'success' },
        ],
      })
      if (!isOpen || answer === null) return // asked again the next time
      if (answer === GO_ON) editor.edit(kept.draft)
      await StorageService.remove(KEY)
    }
    void offer()
    const stopFollowing = appState.subscribe(state => {
      if (state !== 'active' && editor.isDirty()) {
        isKept = true
        void StorageService.set(KEY, { listId, draft: editor.getState().draft } satisfies Kept)
      } else if (state === 'active' && isKept) {
        isKept = false
        void StorageService.remove(KEY)
      }
    })
    return () => {
      isOpen = false
      stopFollowing()
    }
  }, [editor, listId, isWanted])
}
