import { StorageService } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { presence } from '@/platform/presence'
import type { Editor } from './Editor'
import type { Kept } from './types'
import { typing } from './typing'

const GO_ON = 'Go on typing'
const OLDER = ' It is older than what is stored by now, and would take its place.'
/** Long records take a moment to write, which is not to come between two letters. */
const REST_MS = 1000

interface KeptText<Draft> {
  place: string
  kept: Kept<Draft>
}

/** Where editors of this tab keep what is theirs. */
const inUse = new Set<string>()

/** What earlier editors have left for this one. */
async function findKept<Draft extends object, Stored>(editor: Editor<Draft, Stored>, kind: string) {
  const found: KeptText<Draft>[] = []
  for (const place of await StorageService.getAllKeys()) {
    if (!place.startsWith(`${kind}.`) || inUse.has(place) || (await presence.isInOtherTab(place))) continue
    const stored = await StorageService.get<Kept<Draft>>(place)
    const kept = stored?.typed && editor.keptHere(stored)
    if (kept) found.push({ place, kept })
  }
  return found
}

/**
 * What is typed outlives an app that ends without a word. It waits for the next time that the record is opened, until
 * somebody has said what is to become of it. Returns a function for the end of the editor.
 */
export function keepText<Draft extends object, Stored>(
  editor: Editor<Draft, Stored>,
  kind: string,
): () => void {
  const place = `${kind}.${editor.id}`
  inUse.add(place)
  const shown = [presence.show(place)]
  let isOpen = true
  let isKept = false
  let keeping: Promise<unknown> = Promise.resolve()
  let cancel = () => {}
  /** Text about which somebody is to be asked again, and which is of the version that is open. */
  let undecided: KeptText<Draft> | null = null

  const write = async () => {
    const [wasKept, kept] = [isKept, editor.toKeep()]
    isKept = kept !== null
    if (kept) await StorageService.set(place, kept)
    else if (wasKept) await StorageService.remove(place)
  }
  /** In turn, or a text that was to go takes the next one along. */
  const keep = () => {
    cancel()
    keeping = keeping.then(write)
    return keeping
  }
  const keepLater = () => {
    cancel()
    cancel = clock.after(REST_MS, () => (typing.isGoingOn() ? keepLater() : void keep()))
  }

  const offer = async () => {
    const found = await findKept(editor, kind)
    if (!isOpen) return
    // What was sent is the maker's own, whatever becomes of the text.
    for (const { kept } of found) if (kept.id !== null) editor.resume({ ...kept, typed: {}, before: {} })
    for (const text of found) {
      const { place, kept } = text
      const answer = editor.isNews(kept) && (await ask(text))
      if (!isOpen) return
      if (answer === null) {
        if (editor.isUpToDate(kept)) undecided = text
        return // asked again the next time
      }
      if (answer === GO_ON) editor.resume(kept)
      await keep()
      await StorageService.remove(place)
      if (answer === GO_ON) return
    }
  }
  const ask = ({ place, kept }: KeptText<Draft>) => {
    shown.push(presence.show(place))
    return dialogs.ask({
      title: 'Go on where you stopped?',
      message: `The app was closed while you were typing here. Your text is still there.${editor.isOlder(kept) ? OLDER : ''}`,
      buttons: [
        { text: 'Drop it', style: 'destructive' },
        { text: GO_ON, style: 'success' },
      ],
    })
  }
  /** What is sent from here is newer than that text, but the work of nobody else. */
  const followUndecided = (sent: readonly Draft[]) => {
    if (!undecided || undecided.kept.id === null) return
    undecided.kept = { ...undecided.kept, sent, isPassedOver: true }
    void StorageService.set(undecided.place, undecided.kept)
  }
  const { record, begun, canSave } = editor.options
  // What somebody has begun with is not mixed with the text of another.
  const isBegun = editor.getState().isNew && (record !== null || begun !== undefined)
  if (canSave !== false && !isBegun) void offer()

  let last = editor.getState()
  const stops = [
    editor.subscribe(state => {
      const { draft, stored, sent } = last
      last = state
      const [isStored, isSent] = [state.stored !== stored, state.sent !== sent]
      if (isStored || isSent) void keep()
      else if (state.draft !== draft) keepLater()
      if (isSent) followUndecided([state.stored, ...state.sent])
      else if (isStored) undecided = null
    }),
    appState.subscribe(state => {
      if (state !== 'active' && editor.isDirty()) void keep()
    }),
  ]
  return () => {
    isOpen = false
    for (const stop of stops) stop()
    cancel()
    void editor
      .settled()
      .then(keep)
      .then(() => {
        inUse.delete(place)
        for (const stop of shown) stop()
      })
  }
}
