import { createContext, useContext, useEffect, useRef } from 'react'
import { StorageService } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { presence } from '@/platform/presence'
import { uuid } from '@/platform/uuid'
import type { Editor } from './Editor'
import { typing } from './typing'

const GO_ON = 'Go on typing'
/** Long records take a moment to write, which is not to come between two letters. */
const REST_MS = 1000

/** Where an editor keeps what is typed. */
export interface KeptPlace {
  /** Shared by all records of a kind. */
  key: string
  /** Null for a new record. */
  id: string | null
}

/** The account whose text it is, where several may use the device. */
export const TextOwner = createContext<string | null>(null)

interface Kept<Draft> {
  /** Word lists were the first whose text was kept. */
  listId: string | null
  draft: Partial<Draft>
  before?: Partial<Draft>
}

/** Several tabs may each have a new record, whose text is offered to whoever begins one next. */
async function findKept<Draft>({ key, id }: KeptPlace) {
  const isOfNew = (stored: string) => stored === key || stored.startsWith(`${key}.new.`)
  const places = id === null ? (await StorageService.getAllKeys()).filter(isOfNew) : [`${key}.${id}`, key]
  for (const place of places) {
    if (await presence.isInOtherTab(place)) continue
    const kept = await StorageService.get<Kept<Draft>>(place)
    if (kept?.draft && kept.listId === id) return { ...kept, place }
  }
  return null
}

/** What was typed outlives an app that ends without a word. It waits for the next time that the record is opened. */
export function useKeptText<Draft extends object, Stored>(
  editor: Editor<Draft, Stored>,
  { key: kind, id }: Partial<KeptPlace> = {},
) {
  const owner = useContext(TextOwner)
  const key = kind && owner ? `${kind}.${owner}` : kind
  const latest = useRef('')
  useEffect(() => {
    if (!key || id === undefined) return
    const place = `${key}.${id ?? `new.${uuid()}`}`
    latest.current = place
    let isOpen = true
    let isKept = false
    let wasSaved = false
    let cancel = () => {}
    const shown: (() => void)[] = []
    const drop = () => {
      isKept = false
      void StorageService.remove(place)
    }
    const keep = () => {
      cancel()
      if (editor.hasEdits()) {
        isKept = true
        // A new record may have begun with some fields, which are stored nowhere else.
        const text = id === null ? { draft: editor.getState().draft } : editor.typed()
        void StorageService.set(place, { listId: id, ...text } satisfies Kept<Draft>)
      } else if (isKept) drop()
    }
    const keepLater = () => {
      cancel = clock.after(REST_MS, () => (typing.isGoingOn() ? keepLater() : keep()))
    }
    const offer = async () => {
      const hasOwnText = id === null && editor.options.record !== null
      const kept = hasOwnText ? null : await findKept<Draft>({ key, id })
      if (!isOpen) return
      shown.push(presence.show(place))
      if (!kept) return
      if (kept.place !== place) shown.push(presence.show(kept.place))
      const answer = await dialogs.ask({
        title: 'Go on where you stopped?',
        message: 'The app was closed while you were typing here. Your text is still there.',
        buttons: [
          { text: 'Drop it', style: 'destructive' },
          { text: GO_ON, style: 'success' },
        ],
      })
      if (!isOpen || answer === null) return // asked again the next time
      isKept = true
      const { draft, before } = kept
      if (answer === GO_ON) before ? editor.resume({ draft, before }) : editor.edit(draft)
      keep()
      if (kept.place !== place) await StorageService.remove(kept.place)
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
      for (const stop of [...stops, ...shown]) stop()
      cancel()
      if (!isKept) return
      // The editor may show another record by now, and a new one has an id once it is stored.
      void editor.settled().then(() => (latest.current === place && editor.hasEdits()) || drop())
    }
  }, [editor, key, id])
}
