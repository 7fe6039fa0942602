import { EventBus, Logger, messageOf, PreferencesManager, Store } from '@/core'
import { RepeatMode, type RepeatModeName } from '../queue/QueueManager'
import type { Track } from '../types'
import { BeatEnd, TAG } from './BeatEnd'
import { BeatLoader, type LoadOptions } from './BeatLoader'
import type { PlayerParts } from './types'

function readSettings(): string {
  const { skipIntro, beatDuration, beatSpeed, autoHalfTime, autoHalfTimeThreshold } =
    PreferencesManager.preferences.playback
  return [skipIntro, beatDuration, beatSpeed, autoHalfTime, autoHalfTimeThreshold].join()
}

export interface QueueOptions {
  startIndex?: number
  autoPlay?: boolean
}

/** The beat may be fine that was left for them. */
export class NoOtherBeatLoads extends Error {
  constructor() {
    super('No other beat can be loaded')
  }
}

class Starting extends Store<boolean> {
  constructor() {
    super(TAG, false)
  }

  set(isStarting: boolean): void {
    if (isStarting !== this.state) this.setState(isStarting)
  }
}

/**
 * Joins the queue to the sound: loads the current track with the player's settings, ends it at the
 * chosen length and goes on to the next. During a game it leaves the beat alone.
 */
export class BeatPlayer {
  readonly queueManager: PlayerParts['queueManager']
  readonly playbackManager: PlayerParts['playbackManager']
  private readonly loader: BeatLoader
  private readonly end: BeatEnd
  private gameMode = false
  /** The settings by which the loaded beat is played. */
  private settings = ''
  private autoPlayOnTrackChange = false
  private stops: (() => void)[] | null = null
  /** Counts what was asked for: a start that has waited for its beat comes too late after anything newer. */
  private wishes = 0
  /** Whether something will sound as soon as it has loaded. */
  readonly starting = new Starting()
  /** A start at a chosen place that still waits for its beat. */
  private placed: { track: Track; wish: number; done: Promise<void> } | null = null

  constructor(parts: PlayerParts) {
    this.queueManager = parts.queueManager
    this.playbackManager = parts.playbackManager
    this.loader = new BeatLoader(parts)
    this.end = new BeatEnd(parts.playbackManager, () => this.moveOn())
  }

  initialize({ autoPlayOnTrackChange = false } = {}): void {
    if (this.stops) return
    this.autoPlayOnTrackChange = autoPlayOnTrackChange
    this.settings = readSettings()
    this.stops = [
      PreferencesManager.subscribe(() => this.followSettings()),
      this.queueManager.subscribe((event, { currentTrack }) => {
        if (event === 'track_changed' && currentTrack) void this.follow(currentTrack)
      }),
      this.playbackManager.subscribe(update => {
        const { plan, isSettled, isLoading } = this.loader
        const isLeftAlone = this.gameMode || isLoading
        this.end.watch(update, isLeftAlone ? null : { fade: plan?.fade ?? null, isSettled })
      }),
    ]
    EventBus.emit('ORCHESTRATOR_INITIALIZED', { autoPlayOnTrackChange })
  }

  destroy(): void {
    this.end.cancel()
    for (const stop of this.stops ?? []) stop()
    this.stops = null
    EventBus.emit('ORCHESTRATOR_DESTROYED')
  }

  setAutoPlay(enabled: boolean): void {
    this.autoPlayOnTrackChange = enabled
    EventBus.emit('ORCHESTRATOR_AUTOPLAY_CHANGED', { enabled })
  }

  setGameMode(enabled: boolean): void {
    this.gameMode = enabled
    if (enabled) this.end.cancel()
    else this.followSettings()
    Logger.info(TAG, 'Game mode changed', { enabled })
    EventBus.emit('ORCHESTRATOR_GAME_MODE_CHANGED', { enabled })
  }

  /** They also change in another tab. Under a running game everything stays as it is. */
  private followSettings() {
    const settings = readSettings()
    if (this.gameMode || settings === this.settings) return
    this.settings = settings
    this.reapplyMetadataPreferences()
  }

  isGameMode = (): boolean => this.gameMode

  getState() {
    const playback = this.playbackManager
    return {
      queue: this.queueManager.getState(),
      playback: {
        state: playback.getState(),
        positionMs: playback.getPositionMs(),
        durationMs: playback.getDurationMs(),
        currentTrack: playback.getCurrentTrack(),
      },
      autoPlay: this.autoPlayOnTrackChange,
    }
  }

  loadQueue = (tracks: readonly Track[], { startIndex = 0, autoPlay = false }: QueueOptions = {}) =>
    this.perform('loadQueue', async () => {
      this.queueManager.setQueue(tracks, startIndex)
      if (autoPlay) await this.play()
    })

  playNow = (track: Track, autoPlay = true) =>
    this.perform('playNow', async () => {
      this.queueManager.setTemporaryQueue([track], 0)
      await (autoPlay ? this.play() : this.loadCurrentTrack())
    })

  play = () =>
    this.perform('play', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (!track) return
      const { placed } = this
      if (placed?.track === track && placed.wish === this.wishes) await placed.done
      else if (this.isReplaced(track)) await this.playAtPosition(this.playbackManager.getPositionMs())
      else await this.start(isWanted => this.bringIn(track, isWanted))
    })

  playAtPosition = (positionMs: number) =>
    this.perform('playAtPosition', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (!track) return
      const done = this.start(async isWanted => {
        await this.load(track, { skipsIntro: false })
        if (isWanted()) await this.playbackManager.seek(positionMs)
      })
      const placed = { track, wish: this.wishes, done }
      this.placed = placed
      try {
        await done
      } finally {
        if (this.placed === placed) this.placed = null
      }
    })

  /** Waits for a load that is under way. Answers whether the track is there to be played. */
  loadCurrentTrack = (options?: LoadOptions): Promise<boolean> =>
    this.perform('loadCurrentTrack', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (track) await this.load(track, options)
      return track !== null && this.isThere(track)
    })

  async reloadCurrentTrack(): Promise<boolean> {
    if (!this.queueManager.getCurrentTrack()) Logger.warn(TAG, 'reloadCurrentTrack(): No track in queue')
    return this.loadCurrentTrack({ isForced: true })
  }

  /** Lets a changed setting take effect on the beat that plays. */
  reapplyMetadataPreferences(): void {
    const track = this.queueManager.getCurrentTrack()
    if (!track) return
    try {
      const { startMs } = this.loader.prepare(track)
      const isBefore = this.loader.holds(track) && this.playbackManager.getPositionMs() < startMs
      if (isBefore) void this.seek(startMs)
    } catch (error) {
      Logger.error(TAG, 'reapplyMetadataPreferences() FAILED', { error: messageOf(error) })
    }
  }

  pause = () => {
    this.wish(false)
    this.end.rest()
    return this.perform('pause', () => this.playbackManager.pause())
  }
  stop = () => {
    this.wish(false)
    return this.perform('stop', () => this.playbackManager.stop())
  }
  /** The beat may not be loaded yet: whoever moves it hears it from there. */
  seek = (positionMs: number) =>
    this.perform('seek', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (track && (this.loader.isLoading || !this.isThere(track))) {
        if (this.isReplaced(track) && this.isOn()) return this.playAtPosition(positionMs)
        await this.load(track, { skipsIntro: false })
        if (track !== this.queueManager.getCurrentTrack()) return // another one has come meanwhile
      }
      await this.playbackManager.seek(positionMs)
    })

  isLoading = (): boolean => this.loader.isLoading

  /** Also while the next beat loads. */
  isOn = (): boolean => this.starting.getState() || this.playbackManager.getState() === 'PLAYING'

  togglePlayPause = () => (this.isOn() ? this.pause() : this.play())

  next = (autoPlay = true) =>
    this.perform('next', () =>
      this.start(async isWanted => {
        if (!(await this.bringsNext(isWanted))) throw new NoOtherBeatLoads()
      }, autoPlay),
    )

  /** Answers whether there is one. */
  previous = (autoPlay = true): Promise<boolean> =>
    this.perform('previous', async () => {
      if (!this.queueManager.peekPrevious()) return false
      let isFound = true
      await this.start(async isWanted => {
        isFound = await this.loadAny(this.queueManager.previous, isWanted)
        if (!isFound) await this.loadCurrentTrack()
      }, autoPlay)
      return isFound
    })

  jumpToQueueIndex = (index: number, autoPlay = true) =>
    this.perform('jumpToQueueIndex', async () => {
      const track = this.queueManager.jumpToIndex(index)
      if (track) await this.start(isWanted => this.bringIn(track, isWanted), autoPlay)
      return track
    })

  /** Another engine takes over: nothing that still waits for its beat may start in it. */
  abandonStarts(): void {
    this.wish(false)
    this.loader.abandon()
  }

  setRepeatMode = (mode: RepeatModeName) => this.queueManager.setRepeatMode(mode)

  private async perform<Result>(operation: string, run: () => Promise<Result>): Promise<Result> {
    try {
      return await run()
    } catch (error) {
      Logger.error(TAG, `${operation}() FAILED`, { error: messageOf(error) })
      throw error
    }
  }

  /** Plays what `bringIn` has brought, unless something else was asked for meanwhile. */
  private async start(bringIn: (isWanted: () => boolean) => Promise<unknown>, autoPlay = true) {
    const wish = this.wish(autoPlay)
    const isWanted = () => wish === this.wishes
    try {
      await bringIn(isWanted)
      if (autoPlay && isWanted()) await this.playbackManager.play()
    } finally {
      if (isWanted()) this.starting.set(false)
    }
  }

  private wish(isStarting: boolean): number {
    this.starting.set(isStarting)
    return ++this.wishes
  }

  /** A beat that cannot be loaded gives way to the next one. */
  private async bringIn(track: Track, isWanted: () => boolean) {
    if ((await this.brings(track)) || !isWanted() || (await this.bringsNext(isWanted))) return
    throw new Error('No beat can be loaded')
  }

  private async bringsNext(isWanted: () => boolean): Promise<boolean> {
    const hasNext = this.queueManager.peekNext() !== null
    if (hasNext && (await this.loadAny(this.queueManager.next, isWanted))) return true
    await this.stop()
    return !hasNext
  }

  /** Takes further steps until a beat loads. When none does, it answers false, and the queue is where it was. */
  private async loadAny(step: () => Track | null, isWanted: () => boolean): Promise<boolean> {
    const goBack = this.queueManager.keepPlace()
    for (let left = this.queueManager.getState().queue.length + 1; left > 0; left--) {
      const track = step()
      if (!track) break
      if ((await this.brings(track, { isForced: true })) || !isWanted()) return true
    }
    goBack()
    return false
  }

  private async brings(track: Track, options?: LoadOptions): Promise<boolean> {
    try {
      return (await this.load(track, options)) || this.isThere(track)
    } catch (error) {
      Logger.warn(TAG, 'Passing over a beat', { beatId: track.beatId, error: messageOf(error) })
      return false
    }
  }

  private async follow(track: Track) {
    try {
      if (this.autoPlayOnTrackChange) await this.start(() => this.load(track))
      else await this.load(track)
    } catch (error) {
      Logger.error(TAG, 'Error following the queue', { error: messageOf(error) })
    }
  }

  /** Under a game its beat stays as it was when it began, whatever the makers publish. */
  private isThere(track: Track): boolean {
    return this.loader.holds(track) || (this.gameMode && this.isLoaded(track))
  }

  /** The makers have replaced its sound: the new one goes on where the old one stands. */
  private isReplaced(track: Track): boolean {
    return !this.isThere(track) && !this.loader.isLoading && this.isLoaded(track)
  }

  private isLoaded(track: Track): boolean {
    return this.playbackManager.getCurrentTrack()?.beatId === track.beatId
  }

  private async load(track: Track, options?: LoadOptions): Promise<boolean> {
    if (!options?.isForced && this.isThere(track)) {
      const staysAsItIs = this.gameMode && !this.loader.isLoading
      return staysAsItIs ? false : this.loader.load(track, options)
    }
    this.end.leave()
    try {
      return await this.loader.load(track, options)
    } catch (error) {
      Logger.error(TAG, '_ensureTrackLoaded() FAILED', { error: messageOf(error) })
      throw error
    } finally {
      this.end.cancel()
    }
  }

  private async moveOn() {
    const track = this.queueManager.getCurrentTrack()
    const isLeaving = this.queueManager.isLeaving(track)
    const isLast = isLeaving && this.queueManager.getState().queue.length === 0
    if (track?.loop) {
      this.loader.prepare(track)
    } else if (isLast || PreferencesManager.preferences.playback.autoplay === false) {
      await this.playbackManager.pause()
      await this.loader.rewind()
    } else if (track && !isLeaving && this.repeats(track)) {
      await this.start(() => this.loader.rewind())
    } else await this.next(true)
  }

  private repeats(track: Track): boolean {
    const { repeatMode, queue } = this.queueManager.getState()
    return repeatMode === RepeatMode.ONE || queue.every(entry => entry === track)
  }
}
