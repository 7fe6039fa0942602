import { DeviceRecord, shapes } from '@/core'

interface FeedEntry {
  /** When the card was last opened. */
  seenAt: number
  /** Set once the card has left the feed for good. */
  dismissedAt: number | null
}

const { fieldsOf, mapOf, number, orNull } = shapes
const NEW_ENTRY: FeedEntry = { seenAt: 0, dismissedAt: null }

const record = new DeviceRecord<Readonly<Record<string, FeedEntry>>>({
  key: 'homeFeedState',
  initial: {},
  shape: mapOf(fieldsOf(NEW_ENTRY, { seenAt: number, dismissedAt: orNull(number) }, { keepOthers: true })),
})

const mark = (id: string, changes: Partial<FeedEntry>) =>
  record.update(entries => ({ ...entries, [id]: { ...NEW_ENTRY, ...entries[id], ...changes } }))

let loading: Promise<unknown> | null = null

/** Which cards were opened, and which are gone for good. */
export const FeedState = {
  getState: record.getState,
  subscribe: record.subscribe,
  /** Reads it once a run. A device that refuses is asked again the next time. */
  load(): Promise<unknown> {
    loading ??= record.load().then(found => {
      if (found === 'failed') loading = null
    })
    return loading
  },
  markSeen: (id: string, at = Date.now()) => mark(id, { seenAt: at }),
  markDismissed: (id: string, at = Date.now()) => mark(id, { seenAt: at, dismissedAt: at }),
  reset: () => record.update(() => ({})),
}
