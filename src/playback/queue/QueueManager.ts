import { callSafely, Logger, randomOrder } from '@/core'
import type { Track } from '../types'

export const RepeatMode = { OFF: 'off', ONE: 'one', ALL: 'all' } as const
export type RepeatModeName = (typeof RepeatMode)[keyof typeof RepeatMode]

export interface QueueState {
  /** In the order of play, the priority block first. */
  queue: readonly Track[]
  /** The row that sounds; −1 while a beat plays that is not in the queue. */
  currentIndex: number
  shuffleEnabled: boolean
  repeatMode: RepeatModeName
  priorityCount: number
}

type QueueEvent = 'track_changed' | 'queue_changed'
type Listener = (event: QueueEvent, state: QueueState & { currentTrack: Track | null }) => void

interface Rows {
  /** Lined up by the player. */
  priority: readonly Track[]
  /** The queue's own beats, in the order of play. */
  own: readonly Track[]
}

const EMPTY: QueueState = {
  queue: [],
  currentIndex: -1,
  shuffleEnabled: false,
  repeatMode: RepeatMode.OFF,
  priorityCount: 0,
}

/** The same beat may stand in the queue twice; each entry is an object of its own. */
const entryOf = (track: Track): Track => ({ ...track })

const without = (tracks: readonly Track[], gone: Track | null) => tracks.filter(track => track !== gone)

/**
 * Which track plays, and which comes next. What the player has lined up goes before the queue's own beats,
 * and leaves the queue with its turn.
 */
class Manager {
  private state = EMPTY
  /** The own beats in the order in which they were given, for when shuffle is switched off. */
  private unshuffled: readonly Track[] = []
  /** What sounds: a row of the queue, or a single beat in front of it. */
  private sounding: Track | null = null
  /** The own beat that played last. The queue goes on behind it, or with it when it was interrupted. */
  private place: { last: Track | null; isInterrupted: boolean } = { last: null, isInterrupted: false }
  /** Was taken out while it sounded: it may end, and does not come again. */
  private leaving: Track | null = null
  /** Lies over everything, which stays as it is. */
  private guest: Track | null = null
  private readonly listeners = new Set<Listener>()

  getState = (): QueueState => this.state

  getCurrentTrack(): Track | null {
    return this.guest ?? this.sounding
  }

  subscribe(listener: Listener): () => void {
    this.listeners.add(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }

  setQueue(tracks: readonly Track[], startIndex = 0): void {
    this.unshuffled = tracks.map(entryOf)
    const start = this.unshuffled[startIndex] ?? this.unshuffled[0] ?? null
    this.become({ priority: [], own: this.playOrder(start) }, start)
  }

  /** One track in front of everything; the queue waits behind it. */
  setTemporaryQueue(tracks: readonly Track[], index = 0): void {
    const isOwn = this.sounding !== null && this.rows().own.includes(this.sounding)
    if (isOwn) this.place = { last: this.sounding, isInterrupted: true }
    const track = tracks[index]
    this.turnTo(track ? entryOf(track) : null)
  }

  /** Plays in place of everything until it is taken away. */
  setGuest(track: Track | null): void {
    const before = this.getCurrentTrack()
    this.guest = track
    if (this.getCurrentTrack() !== before) this.tell('track_changed')
  }

  /** After the last beat comes the first. */
  next = (): Track | null => this.turnTo(this.peekNext())

  /** What `next` will lead to. */
  peekNext = (): Track | null => (this.guest ? null : (this.following(this.rows()) ?? this.sounding))

  previous = (): Track | null => this.turnTo(this.peekPrevious())

  /** The own beat that played before, or the row above it. */
  peekPrevious(): Track | null {
    if (this.guest) return null
    const { last } = this.place
    if (last === null || last !== this.sounding) return last
    const { own } = this.rows()
    const wrapped = this.state.repeatMode === RepeatMode.ALL ? own.at(-1) : null
    return own[own.indexOf(last) - 1] ?? wrapped ?? null
  }

  /** Answers how to go back to what plays now. The rows stay as the player has changed them meanwhile. */
  keepPlace(): () => void {
    const { sounding, place } = this
    return () => {
      this.place = place
      this.become(this.rows(), sounding)
    }
  }

  jumpToIndex = (index: number): Track | null => this.turnTo(this.state.queue[index] ?? null)

  toggleShuffle(): void {
    this.state = { ...this.state, shuffleEnabled: !this.state.shuffleEnabled }
    this.become({ priority: this.rows().priority, own: this.playOrder(this.place.last) })
  }

  setRepeatMode(repeatMode: RepeatModeName): void {
    this.state = { ...this.state, repeatMode }
    this.tell('queue_changed')
  }

  addToPriority(track: Track): void {
    const { priority, own } = this.rows()
    this.become({ priority: [...priority, entryOf(track)], own })
  }

  addToPriorityFirst(track: Track): void {
    const { priority, own } = this.rows()
    this.become({ priority: [entryOf(track), ...priority], own })
  }

  addToQueue = (track: Track): void => this.insert(entryOf(track), this.rows().own.length)
  addToBottom = this.addToQueue
  addToTop = (track: Track): void => this.insert(entryOf(track), 0)
  addNext = (track: Track): void => this.insertNext(entryOf(track))

  removeTrack(index: number): void {
    const removed = this.state.queue[index]
    if (!removed) return
    const { priority, own } = this.rows()
    this.unshuffled = without(this.unshuffled, removed)
    if (removed === this.place.last) {
      this.place = { last: own[own.indexOf(removed) - 1] ?? null, isInterrupted: false }
    }
    this.settle({ priority: without(priority, removed), own: without(own, removed) })
  }

  /** Wherever it stands. What sounds at this moment may end. */
  removeBeat(beatId: string): void {
    for (const track of this.state.queue) {
      if (track.beatId !== beatId) continue
      if (track === this.getCurrentTrack()) this.leaving = track
      this.removeTrack(this.state.queue.indexOf(track))
    }
  }

  /** Stays after all, while it still sounds. */
  keepBeat(beatId: string): void {
    const { leaving } = this
    if (leaving?.beatId !== beatId || leaving !== this.sounding) return
    this.leaving = null
    this.insertNext(leaving)
  }

  isLeaving = (track: Track | null): boolean => track !== null && track === this.leaving

  /** The current track stays the current one, wherever it moves. */
  moveTrack(fromIndex: number, toIndex: number): void {
    const queue = [...this.state.queue]
    const [moved] = queue.splice(fromIndex, 1)
    if (!moved || toIndex < 0 || toIndex > queue.length) return
    queue.splice(toIndex, 0, moved)
    const own = queue.slice(this.state.priorityCount)
    if (!this.state.shuffleEnabled) this.unshuffled = own
    this.become({ priority: queue.slice(0, this.state.priorityCount), own })
  }

  clearPriorityQueue(): void {
    this.settle({ priority: [], own: this.rows().own })
  }

  clear(): void {
    this.setQueue([])
  }

  resetAutoQueue(tracks: readonly Track[]): void {
    this.unshuffled = tracks.map(entryOf)
    this.place = { last: null, isInterrupted: false }
    this.settle({ priority: this.rows().priority, own: this.playOrder(null) })
  }

  isPriorityTrack(track: Track): boolean {
    return this.rows().priority.some(({ beatId }) => beatId !== undefined && beatId === track.beatId)
  }

  getPriorityCount(): number {
    return this.state.priorityCount
  }

  private rows(): Rows {
    const { queue, priorityCount } = this.state
    return { priority: queue.slice(0, priorityCount), own: queue.slice(priorityCount) }
  }

  private following({ priority, own }: Rows): Track | null {
    const linedUp = priority.find(track => track !== this.sounding)
    if (linedUp) return linedUp
    const { last, isInterrupted } = this.place
    if (last && isInterrupted) return last
    return own[last ? own.indexOf(last) + 1 : 0] ?? own[0] ?? null
  }

  /** What was lined up has had its turn when another track gets it. */
  private turnTo(track: Track | null): Track | null {
    const { priority, own } = this.rows()
    const left = track === this.sounding ? null : this.sounding
    if (track) this.become({ priority: without(priority, left), own }, track)
    return track
  }

  /** After rows were taken out: when the one that sounded is among them, the next one follows, unless it may end. */
  private settle(rows: Rows) {
    const wasRow = this.state.currentIndex >= 0 && !this.isLeaving(this.sounding)
    const isGone = wasRow && ![...rows.priority, ...rows.own].some(track => track === this.sounding)
    this.become(rows, isGone ? this.following(rows) : this.sounding)
  }

  /** Shuffled around the track that played last, or as it was given. */
  private playOrder(first: Track | null): readonly Track[] {
    if (!this.state.shuffleEnabled) return this.unshuffled
    const others = [...randomOrder(without(this.unshuffled, first))]
    return first && this.unshuffled.includes(first) ? [first, ...others] : others
  }

  private insertNext(entry: Track): void {
    const { last } = this.place
    this.insert(entry, last ? this.rows().own.indexOf(last) + 1 : 0)
  }

  private insert(entry: Track, position: number): void {
    const own = [...this.rows().own]
    own.splice(position, 0, entry)
    this.unshuffled = this.state.shuffleEnabled ? [...this.unshuffled, entry] : own
    this.become({ priority: this.rows().priority, own })
  }

  private become({ priority, own }: Rows, sounding = this.sounding) {
    const before = this.getCurrentTrack()
    const queue = [...priority, ...own]
    this.sounding = sounding ?? own[0] ?? priority[0] ?? null
    if (this.sounding && own.includes(this.sounding)) {
      this.place = { last: this.sounding, isInterrupted: false }
    } else if (this.place.last && !own.includes(this.place.last)) {
      this.place = { last: null, isInterrupted: false }
    }
    const currentIndex = this.sounding ? queue.indexOf(this.sounding) : -1
    this.state = { ...this.state, queue, currentIndex, priorityCount: priority.length }
    this.tell(this.getCurrentTrack() === before ? 'queue_changed' : 'track_changed')
  }

  private tell(event: QueueEvent): void {
    const state = { ...this.state, currentTrack: this.getCurrentTrack() }
    for (const listener of this.listeners) {
      callSafely(
        listener,
        error => Logger.error('[QueueManager]', 'Error in listener callback', error),
        event,
        state,
      )
    }
  }
}

export const QueueManager = new Manager()
export type QueueManagerType = Manager
