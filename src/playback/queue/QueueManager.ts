import { callSafely, Logger, randomOrder } from '@/core'
import type { Track } from '../types'

export const RepeatMode = { OFF: 'off', ONE: 'one', ALL: 'all' } as const
export type RepeatModeName = (typeof RepeatMode)[keyof typeof RepeatMode]

export interface QueueState {
  /** In the order of play, the priority block first. */
  queue: readonly Track[]
  /** −1 when the queue is empty. */
  currentIndex: number
  shuffleEnabled: boolean
  repeatMode: RepeatModeName
  priorityCount: number
}

export type QueueEvent = 'track_changed' | 'queue_changed'
type Listener = (event: QueueEvent, state: QueueState & { currentTrack: Track | null }) => void

const EMPTY: QueueState = {
  queue: [],
  currentIndex: -1,
  shuffleEnabled: false,
  repeatMode: RepeatMode.OFF,
  priorityCount: 0,
}

/** The same beat may stand in the queue twice; each entry is an object of its own. */
const entryOf = (track: Track): Track => ({ ...track })

/**
 * Which track plays, and which comes next. What the player has put on the priority block goes before
 * the rest; an entry leaves the block once it has been played.
 */
class Manager {
  private state = EMPTY
  /** The automatic part in the order in which it was given, for when shuffle is switched off. */
  private unshuffled: readonly Track[] = []
  private temporary: Track | null = null
  /** The automatic entry to go on with when the priority block has been played. */
  private resumeAt: Track | null = null
  private readonly listeners = new Set<Listener>()

  getState = (): QueueState => this.state

  getCurrentTrack(): Track | null {
    return this.temporary ?? this.state.queue[this.state.currentIndex] ?? null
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
    this.resumeAt = null
    this.temporary = null
    this.arrange([], this.playOrder(start), start)
  }

  /** One track in front of everything; the queue waits behind it. */
  setTemporaryQueue(tracks: readonly Track[], index = 0): void {
    this.temporary = tracks[index] ?? null
    this.tell('track_changed')
  }

  clearTemporaryQueue(): void {
    this.temporary = null
  }

  next(): Track | null {
    if (this.temporary) {
      this.temporary = null
      this.tell('track_changed')
      return this.getCurrentTrack()
    }
    const { priority, track } = this.following()
    const isPriorityOver = priority.length < this.state.priorityCount
    if (isPriorityOver && track) this.arrange(priority, this.automatic(), track)
    else this.moveTo(track)
    return track
  }

  /** What `next` will lead to. */
  peekNext = (): Track | null =>
    this.temporary ? (this.state.queue[this.state.currentIndex] ?? null) : this.following().track

  previous(): Track | null {
    if (this.temporary) {
      this.temporary = null
      this.tell('track_changed')
      return this.getCurrentTrack()
    }
    const { queue, currentIndex, repeatMode } = this.state
    const wraps = repeatMode === RepeatMode.ALL
    return this.moveTo(queue[currentIndex - 1] ?? (wraps ? (queue.at(-1) ?? null) : null))
  }

  jumpToIndex(index: number): Track | null {
    const track = this.state.queue[index] ?? null
    if (track) this.temporary = null
    return this.moveTo(track)
  }

  toggleShuffle(): void {
    this.state = { ...this.state, shuffleEnabled: !this.state.shuffleEnabled }
    const current = this.state.queue[this.state.currentIndex] ?? null
    this.arrange(this.priority(), this.playOrder(current), current)
  }

  setRepeatMode(repeatMode: RepeatModeName): void {
    this.state = { ...this.state, repeatMode }
    this.tell('queue_changed')
  }

  addToPriority(track: Track): void {
    this.rearrange([...this.priority(), entryOf(track)], this.automatic())
  }

  addToPriorityFirst(track: Track): void {
    this.rearrange([entryOf(track), ...this.priority()], this.automatic())
  }

  addToQueue = (track: Track): void => this.insert(track, this.automatic().length)
  addToBottom = this.addToQueue
  addToTop = (track: Track): void => this.insert(track, 0)
  addNext(track: Track): void {
    this.insert(track, Math.max(0, this.state.currentIndex - this.state.priorityCount + 1))
  }

  removeTrack(index: number): void {
    const removed = this.state.queue[index]
    if (!removed) return
    const kept = (track: Track) => track !== removed
    this.unshuffled = this.unshuffled.filter(kept)
    const successor = this.state.queue[index + 1] ?? this.state.queue[index - 1] ?? null
    const current = this.state.queue[this.state.currentIndex] ?? null
    this.arrange(
      this.priority().filter(kept),
      this.automatic().filter(kept),
      current === removed ? successor : current,
    )
  }

  /** The current track stays the current one, wherever it moves. */
  moveTrack(fromIndex: number, toIndex: number): void {
    const queue = [...this.state.queue]
    const [moved] = queue.splice(fromIndex, 1)
    if (!moved || toIndex < 0 || toIndex > queue.length) return
    queue.splice(toIndex, 0, moved)
    const automatic = queue.slice(this.state.priorityCount)
    if (!this.state.shuffleEnabled) this.unshuffled = automatic
    this.rearrange(queue.slice(0, this.state.priorityCount), automatic)
  }

  clearPriorityQueue(): void {
    const current = this.state.queue[this.state.currentIndex]
    const automatic = this.automatic()
    const next = current && automatic.includes(current) ? current : (automatic[0] ?? null)
    this.arrange([], automatic, next)
  }

  clear(): void {
    this.temporary = null
    this.resumeAt = null
    this.unshuffled = []
    this.arrange([], [], null)
  }

  resetAutoQueue(tracks: readonly Track[]): void {
    this.unshuffled = tracks.map(entryOf)
    this.rearrange(this.priority(), this.playOrder(null))
  }

  isPriorityTrack(track: Track): boolean {
    return this.priority().some(({ beatId }) => beatId !== undefined && beatId === track.beatId)
  }

  getPriorityCount(): number {
    return this.state.priorityCount
  }

  /** The next track, and the priority block as it is from then on. */
  private following(): { track: Track | null; priority: readonly Track[] } {
    const { queue, currentIndex, priorityCount, repeatMode } = this.state
    const priority = this.priority()
    if (currentIndex >= priorityCount) {
      const wrapped = repeatMode === RepeatMode.ALL ? queue[0] : null
      return { priority, track: priority[0] ?? queue[currentIndex + 1] ?? wrapped ?? null }
    }
    const automatic = this.automatic()
    const rest = priority.filter((_, index) => index !== currentIndex)
    const following = rest[Math.max(0, currentIndex)] ?? rest[0]
    const resumed = this.resumeAt ? automatic[automatic.indexOf(this.resumeAt) + 1] : automatic[0]
    return { priority: rest, track: following ?? resumed ?? automatic[0] ?? null }
  }

  private priority = () => this.state.queue.slice(0, this.state.priorityCount)
  private automatic = () => this.state.queue.slice(this.state.priorityCount)

  /** Shuffled around the track that plays, or as it was given. */
  private playOrder(first: Track | null): readonly Track[] {
    if (!this.state.shuffleEnabled) return this.unshuffled
    const others = [...randomOrder(this.unshuffled.filter(track => track !== first))]
    return first && this.unshuffled.includes(first) ? [first, ...others] : others
  }

  private insert(track: Track, position: number): void {
    const entry = entryOf(track)
    const automatic = [...this.automatic()]
    automatic.splice(position, 0, entry)
    this.unshuffled = this.state.shuffleEnabled ? [...this.unshuffled, entry] : automatic
    this.rearrange(this.priority(), automatic)
  }

  private rearrange(priority: readonly Track[], automatic: readonly Track[]): void {
    const current = this.state.queue[this.state.currentIndex]
    const isThere = current && (priority.includes(current) || automatic.includes(current))
    this.arrange(priority, automatic, isThere ? current : (automatic[0] ?? priority[0] ?? null))
  }

  private arrange(priority: readonly Track[], automatic: readonly Track[], current: Track | null): void {
    const before = this.getCurrentTrack()
    const queue = [...priority, ...automatic]
    const currentIndex = current ? queue.indexOf(current) : -1
    this.state = { ...this.state, queue, currentIndex, priorityCount: priority.length }
    this.tell(this.getCurrentTrack() === before ? 'queue_changed' : 'track_changed')
  }

  private moveTo(track: Track | null): Track | null {
    if (!track) return null
    const { queue, currentIndex, priorityCount } = this.state
    const index = queue.indexOf(track)
    if (currentIndex >= priorityCount && index < priorityCount) this.resumeAt = queue[currentIndex] ?? null
    this.state = { ...this.state, currentIndex: index }
    this.tell('track_changed')
    return track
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
