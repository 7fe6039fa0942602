/*
 * Passes events to listeners in the same call and records each one for diagnostics. An event
 * enters the history first and then goes to the listeners of its name, in order of registration.
 * Timings and snapshots are kept beside it and announce themselves as events too. All of this
 * state belongs to the module, so every importer shares it.
 */
import { callSafely } from '../callSafely'
import { jsonOf } from '../jsonOf'
import { timeOfDay } from '../timeOfDay'
import type { AppEventName, AppEvents, HistoryEventName } from './AppEvents'
import { type EventEntry, EventHistory } from './EventHistory'

type Listener = (payload: never, entry: EventEntry) => void
type PayloadOf<Name> = Name extends AppEventName ? AppEvents[Name] : unknown
/**
 * Lets the payload be left out just where its type admits undefined; GAME_ENDED needs none, while
 * BEAT_QUEUE_ITEM_DONE must bring its beatId.
 */
type Payload<Name> =
  undefined extends PayloadOf<Name> ? [payload?: PayloadOf<Name>] : [payload: PayloadOf<Name>]

const MAX_SNAPSHOTS = 50

export interface EventSnapshot {
  id: string
  timestamp: number
  timestampFormatted: string
  label: string
  state: unknown
}

interface EventTiming {
  startTime: number
  endTime: number | null
  duration: number | null
}

const listeners = new Map<string, Set<Listener>>()
const history = new EventHistory()
const timings = new Map<string, EventTiming>()
let snapshots: EventSnapshot[] = []

/** Sends an event and returns the id of its entry. Listeners run before it returns. */
function emit<Name extends AppEventName | HistoryEventName>(
  eventName: Name,
  ...[payload]: Payload<Name>
): string {
  // Recorded before any listener runs, so an event sent by a listener stands after the one that
  // caused it.
  const entry = history.add(eventName, payload)
  // This walks the live set: a listener removed meanwhile is skipped, and one added meanwhile is
  // still called.
  for (const listener of listeners.get(eventName) ?? []) {
    callSafely(
      () => listener(payload as never, entry),
      error => console.error(`[EventBus] Error in listener for ${eventName}:`, error),
    )
  }
  return entry.id
}

function on<Name extends AppEventName>(
  eventName: Name,
  listener: (payload: AppEvents[Name], entry: EventEntry) => void,
): () => void {
  const registered = listeners.get(eventName) ?? new Set()
  // A set holds a function once, so registering the same one twice under a name does not make it
  // run twice.
  listeners.set(eventName, registered.add(listener))
  let isOn = true
  return () => {
    if (!isOn) return // it may have been registered again since
    isOn = false
    registered.delete(listener)
    // After off, the name may have a new set, which an old stop function must not delete.
    if (registered.size === 0 && listeners.get(eventName) === registered) listeners.delete(eventName)
  }
}

/** What happened in the app, told to whoever listens and kept for the diagnostics. */
export const EventBus = {
  emit,
  on,
  once<Name extends AppEventName>(
    eventName: Name,
    listener: (payload: AppEvents[Name], entry: EventEntry) => void,
  ): () => void {
    const stop = on(eventName, (payload, entry) => {
      // Stops before calling, so that a listener which sends the same event does not call itself
      // again.
      stop()
      listener(payload, entry)
    })
    return stop
  },
  /** Takes away every listener of the name, or of all names. */
  off(eventName?: AppEventName) {
    for (const name of eventName ? [eventName] : [...listeners.keys()]) {
      listeners.get(name)?.clear() // an event that is being told spares the rest
      listeners.delete(name)
    }
  },

  getHistory: (limit?: number) => history.latest(limit),
  clearHistory: () => history.clear(),
  filterHistory: history.filter.bind(history),
  // Here activeListeners counts the names that have listeners, not the listeners themselves.
  getStats: () => ({ ...history.getStats(), activeListeners: listeners.size }),
  /** Calls today's listeners with past events. */
  replay(options: { since?: number; eventName?: string } = {}): number {
    // The filter returns a new array, so events sent by listeners do not lengthen this loop.
    // Replayed entries are not recorded again, and the result counts entries, including those
    // without a listener.
    const entries = history.filter(options)
    for (const entry of entries) {
      for (const listener of listeners.get(entry.eventName) ?? []) {
        callSafely(
          () => listener(entry.payload as never, entry),
          error => console.error(`[EventBus] Error replaying ${entry.eventName}:`, error),
        )
      }
    }
    return entries.length
  },

  startTiming(operationId: string): string {
    // Starting an id again replaces its earlier timing.
    timings.set(operationId, { startTime: Date.now(), endTime: null, duration: null })
    emit('TIMING_START', { operationId })
    return operationId
  },
  endTiming(operationId: string): number | null {
    const timing = timings.get(operationId)
    if (!timing) {
      console.warn(`[EventBus] No timing found for operation: ${operationId}`)
      return null
    }
    // The entry stays in the map after it ends, so getTiming can still read it; ending it again
    // measures anew from the same start.
    timing.endTime = Date.now()
    timing.duration = timing.endTime - timing.startTime
    emit('TIMING_END', { operationId, duration: timing.duration })
    return timing.duration
  },
  getTiming: (operationId: string) => timings.get(operationId) ?? null,
  getAllTimings: () => Object.fromEntries(timings),
  clearTimings: () => timings.clear(),

  snapshot(label: string, state: unknown): string {
    const timestamp = Date.now()
    const id = history.newId('snapshot', timestamp)
    // slice(-49) keeps the latest 49, and the new one makes 50. The state is held by reference, so
    // later changes to it show in the snapshot.
    snapshots = [
      ...snapshots.slice(1 - MAX_SNAPSHOTS),
      { id, timestamp, timestampFormatted: timeOfDay(timestamp), label, state },
    ]
    emit('SNAPSHOT_TAKEN', { id, label })
    return id
  },
  getSnapshots: () => [...snapshots],
  getSnapshot: (id: string) => snapshots.find(snapshot => snapshot.id === id) ?? null,
  clearSnapshots() {
    snapshots = []
  },

  exportDiagnostics(): string {
    const exportedAt = Date.now()
    const diagnostics = {
      history: history.latest(),
      stats: EventBus.getStats(),
      timings: EventBus.getAllTimings(),
      snapshots,
      exportedAt,
      exportedAtFormatted: timeOfDay(exportedAt),
    }
    return jsonOf(diagnostics)
  },
  exportHistoryAsText: () => history.asText(),
}
