/*
 * Holds the latest events in memory, oldest first, together with a count for each name. Adding an
 * event updates both, but only the list is bounded. Searching and the text export turn an entry
 * into the same line of name and payload.
 */
import { jsonOf } from '../jsonOf'
import { plainText } from '../plainText'
import { timeOfDay } from '../timeOfDay'

export interface EventEntry {
  id: string
  timestamp: number
  timestampFormatted: string
  eventName: string
  /** Null when nothing, or nothing but false, 0 or an empty text, was sent along. */
  payload: unknown
}

interface EventFilter {
  eventName?: string
  since?: number
  search?: string
}

const MAX_ENTRIES = 1000

/** The latest events and how often each name was sent. */
export class EventHistory {
  private entries: EventEntry[] = []
  private readonly counts = new Map<string, number>()

  newId(name: string, timestamp: number): string {
    // The random part tells apart entries of one name within the same millisecond.
    return `${name}_${timestamp}_${Math.random().toString(36).slice(2, 11)}`
  }

  add(eventName: string, payload: unknown): EventEntry {
    const timestamp = Date.now()
    const entry = {
      id: this.newId(eventName, timestamp),
      timestamp,
      timestampFormatted: timeOfDay(timestamp),
      eventName,
      payload: payload || null,
    }
    this.entries.push(entry)
    // One entry comes in at a time, so dropping one is enough to keep the limit.
    if (this.entries.length > MAX_ENTRIES) this.entries.shift()
    this.counts.set(eventName, (this.counts.get(eventName) ?? 0) + 1)
    return entry
  }

  latest(limit = 0): EventEntry[] {
    // Either way the caller gets a new array, though its entries are shared; a limit of 0 or less
    // means all.
    return limit > 0 ? this.entries.slice(-limit) : [...this.entries]
  }

  clear(): void {
    this.entries = []
    this.counts.clear()
  }

  filter({ eventName, since, search }: EventFilter = {}): EventEntry[] {
    // The search text and the entry go through the same plainText, so they are compared in one
    // form. An empty search lets everything pass.
    const wanted = search && plainText(search)
    return this.entries.filter(
      entry =>
        (!eventName || entry.eventName === eventName) &&
        (since === undefined || entry.timestamp >= since) &&
        (!wanted || plainText(textOf(entry)).includes(wanted)),
    )
  }

  getStats() {
    const now = Date.now()
    const within = (ms: number) => this.entries.filter(entry => entry.timestamp >= now - ms).length
    // The total covers what is still held, at most 1000, while eventCounts also includes entries
    // that have dropped out.
    return {
      totalEvents: this.entries.length,
      eventsPerSecond: within(1000),
      eventsPerFiveSeconds: within(5000),
      eventsPerMinute: within(60_000),
      eventCounts: Object.fromEntries(this.counts),
      uniqueEventTypes: this.counts.size,
    }
  }

  asText(): string {
    return this.entries.map(entry => `[${entry.timestampFormatted}] ${textOf(entry)}`).join('\n')
  }
}

/**
 * Without indentation the payload stays on one line, as the text export needs.
 */
const textOf = ({ eventName, payload }: EventEntry) =>
  payload === null ? eventName : `${eventName} | ${jsonOf(payload, 0)}`
