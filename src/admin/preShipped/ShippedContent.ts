import { FirestoreService } from '@/admin/content'
import { Logger, messageOf, Store } from '@/core'
import { dialogs } from '@/platform/dialogs'

export const TAG = '[PreShippedContentTab]'

/** A stored word list or pattern. */
export interface Item {
  id: string
  name?: string
  preShipped?: unknown
  deletedAt?: unknown
  words?: unknown
  beats?: unknown
}

export type Kind = 'wordList' | 'pattern'

const KINDS = {
  wordList: {
    read: FirestoreService.fetchWordLists,
    isCurrent: FirestoreService.areWordListsCurrent,
    update: FirestoreService.updateWordList,
  },
  pattern: {
    read: FirestoreService.fetchPatterns,
    isCurrent: FirestoreService.arePatternsCurrent,
    update: FirestoreService.updatePattern,
  },
}

interface ShippedState {
  /** Null until they have been read. */
  items: Record<Kind, readonly Item[]> | null
  /** Why they are not there, or those from before. */
  error: string | null
  /** The marks that are being written, as they will be. */
  pending: ReadonlyMap<string, boolean>
}

export const keyOf = (kind: Kind, { id }: Item) => `${kind} ${id}`
const isKept = ({ deletedAt }: Item) => (deletedAt ?? null) === null

/** The word lists and patterns, and which of them are marked to ship with the app. */
export class ShippedContent extends Store<ShippedState> {
  private writes = 0

  constructor() {
    super(TAG, { items: null, error: null, pending: new Map() })
  }

  /** What was read before stays until the new answer. */
  load = async (): Promise<void> => {
    if (!this.state.items) this.change({ error: null })
    const { writes } = this
    try {
      const [wordLists, patterns] = await Promise.all([KINDS.wordList.read(), KINDS.pattern.read()])
      if (writes !== this.writes) return this.load() // it may have been read before the last mark
      const isCurrent = KINDS.wordList.isCurrent() && KINDS.pattern.isCurrent()
      this.change({
        items: { wordList: (wordLists as Item[]).filter(isKept), pattern: patterns },
        error: isCurrent ? null : 'The cloud does not answer',
      })
    } catch (error) {
      Logger.error(TAG, 'Failed to load content', error)
      this.change({ error: messageOf(error) })
    }
  }

  isMarked = (kind: Kind, item: Item): boolean =>
    this.state.pending.get(keyOf(kind, item)) ?? item.preShipped === true

  marked = (kind: Kind): Item[] =>
    (this.state.items?.[kind] ?? [])
      .filter(item => this.isMarked(kind, item))
      .map(item => ({ ...item, preShipped: true }))

  toggle = async (kind: Kind, item: Item): Promise<void> => {
    const key = keyOf(kind, item)
    if (this.state.pending.has(key)) return
    const preShipped = !this.isMarked(kind, item)
    this.change({ pending: new Map(this.state.pending).set(key, preShipped) })
    try {
      await KINDS[kind].update(item.id, { preShipped })
      this.writes++
      this.keep(kind, item.id, preShipped)
      Logger.info(TAG, `Set preShipped=${preShipped} on ${kind} ${item.id}`)
    } catch (error) {
      void dialogs.tell('Save failed', messageOf(error))
      void this.load() // somebody may have taken it away
    }
    const pending = new Map(this.state.pending)
    pending.delete(key)
    this.change({ pending })
  }

  private keep(kind: Kind, id: string, preShipped: boolean) {
    const { items } = this.state
    if (!items) return
    const next = items[kind].map(item => (item.id === id ? { ...item, preShipped } : item))
    this.change({ items: { ...items, [kind]: next } })
  }
}
