import { EventBus, Logger, messageOf, PreferencesManager } from '@/core'
import { clock } from '@/platform/clock'
import { BeatFileStore } from '../beats/BeatFileStore'
import { type QueueManager, RepeatMode, type RepeatModeName } from '../queue/QueueManager'
import type { PlaybackStateName, PlaybackUpdate, Track, TrackMetadata } from '../types'
import { type BeatPlan, planBeat } from './beatPlan'
import { FadeOut } from './FadeOut'

const TAG = '[BeatPlayerOrchestrator]'
/** The position is reported twice a second: nothing later than this before the end would be seen in time. */
const END_MARGIN_MS = 500
/** A file that has stopped by itself may report a position just short of its length. */
const STOPPED_MARGIN_MS = 50
/** Reports of the track before may still arrive after a load. */
const SETTLING_MS = 1000
const ADVANCE_DELAY_MS = 100

interface Playback {
  loadTrack(track: Track): Promise<void>
  play(): Promise<void>
  pause(): Promise<void>
  stop(): Promise<void>
  seek(positionMs: number): Promise<void>
  setVolume(volume: number): Promise<void>
  getPositionMs(): number
  getDurationMs(): number
  getState(): PlaybackStateName
  getCurrentTrack(): Track | null
  subscribe(listener: (update: PlaybackUpdate) => void): () => void
}

interface Parts {
  queueManager: typeof QueueManager
  playbackManager: Playback
  metadataService: { getMetadata(track: Track): TrackMetadata }
  beatClock: { setBPM(bpm: number | null, beatDropMs?: number): void }
}

export interface QueueOptions {
  startIndex?: number
  autoPlay?: boolean
}

interface LoadOptions {
  isForced?: boolean
  skipsIntro?: boolean
}

const addressOf = (track: Track | null) => track?.uri || track?.localPath

/**
 * Joins the queue to the sound: loads the current track with the player's settings, ends it at the
 * chosen length and goes on to the next. During a game it leaves the beat alone.
 */
export class BeatPlayer {
  readonly queueManager: Parts['queueManager']
  readonly playbackManager: Playback
  private readonly fadeOut: FadeOut
  private plan: BeatPlan | null = null
  private loadedAt = 0
  private loading: { address: string; done: Promise<boolean> } | null = null
  private isEnding = false
  private gameMode = false
  private autoPlayOnTrackChange = false
  private stops: (() => void)[] | null = null

  constructor(private readonly parts: Parts) {
    this.queueManager = parts.queueManager
    this.playbackManager = parts.playbackManager
    this.fadeOut = new FadeOut(
      () => this.playbackManager.getPositionMs(),
      volume => void this.playbackManager.setVolume(volume),
    )
  }

  initialize({ autoPlayOnTrackChange = false } = {}): void {
    if (this.stops) return
    this.autoPlayOnTrackChange = autoPlayOnTrackChange
    this.stops = [
      this.queueManager.subscribe((event, { currentTrack }) => {
        if (event === 'track_changed' && currentTrack) void this.follow(currentTrack)
      }),
      this.playbackManager.subscribe(update => this.watch(update)),
    ]
    EventBus.emit('ORCHESTRATOR_INITIALIZED', { autoPlayOnTrackChange })
  }

  destroy(): void {
    this.fadeOut.cancel()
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
    if (enabled) this.leaveEnd()
    Logger.info(TAG, 'Game mode changed', { enabled })
    EventBus.emit('ORCHESTRATOR_GAME_MODE_CHANGED', { enabled })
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
      this.queueManager.clearTemporaryQueue()
      this.queueManager.setQueue(tracks, startIndex)
      if (autoPlay) await this.play()
    })

  playNow = (track: Track) =>
    this.perform('playNow', async () => {
      this.queueManager.setTemporaryQueue([track], 0)
      await this.play()
    })

  play = () =>
    this.perform('play', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (!track) return
      await this.load(track)
      await this.playbackManager.play()
    })

  playAtPosition = (positionMs: number) =>
    this.perform('playAtPosition', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (!track) return
      await this.load(track, { skipsIntro: false })
      if (typeof positionMs === 'number') await this.playbackManager.seek(positionMs)
      await this.playbackManager.play()
    })

  reloadCurrentTrack = () =>
    this.perform('reloadCurrentTrack', async () => {
      const track = this.queueManager.getCurrentTrack()
      if (track) await this.load(track, { isForced: true })
      else Logger.warn(TAG, 'reloadCurrentTrack(): No track in queue')
    })

  /** Lets a changed setting take effect on the beat that plays. */
  reapplyMetadataPreferences(): void {
    const track = this.queueManager.getCurrentTrack()
    if (!track) return
    try {
      const { startMs } = this.prepare(track)
      if (this.playbackManager.getPositionMs() < startMs) void this.seek(startMs)
    } catch (error) {
      Logger.error(TAG, 'reapplyMetadataPreferences() FAILED', { error: messageOf(error) })
    }
  }

  pause = () => this.perform('pause', () => this.interrupt(() => this.playbackManager.pause()))
  stop = () => this.perform('stop', () => this.interrupt(() => this.playbackManager.stop()))
  seek = (positionMs: number) =>
    this.perform('seek', async () => {
      const isInFade = this.plan?.fade && positionMs >= this.plan.fade.startMs
      if (!isInFade) this.leaveEnd()
      await this.playbackManager.seek(positionMs)
    })

  togglePlayPause = () => (this.playbackManager.getState() === 'PLAYING' ? this.pause() : this.play())

  next = (autoPlay = true) =>
    this.perform('next', async () => {
      const track = this.queueManager.next()
      const isLoaded = track ? await this.load(track, { isForced: true }) : false
      if (isLoaded) {
        if (autoPlay) await this.playbackManager.play()
      } else await this.returnToFirst(autoPlay)
    })

  previous = (autoPlay = true) =>
    this.perform('previous', async () => {
      const track = this.queueManager.previous()
      if (!track) return
      await this.load(track, { isForced: true })
      if (autoPlay) await this.playbackManager.play()
    })

  jumpToQueueIndex = (index: number, autoPlay = true) =>
    this.perform('jumpToQueueIndex', async () => {
      const track = this.queueManager.jumpToIndex(index)
      if (!track) return null
      await this.load(track)
      if (autoPlay) await this.playbackManager.play()
      return track
    })

  setRepeatMode = (mode: RepeatModeName) => this.queueManager.setRepeatMode(mode)

  private async perform<Result>(operation: string, run: () => Promise<Result>): Promise<Result> {
    try {
      return await run()
    } catch (error) {
      Logger.error(TAG, `${operation}() FAILED`, { error: messageOf(error) })
      throw error
    }
  }

  private async returnToFirst(autoPlay: boolean) {
    const first = this.queueManager.jumpToIndex(0)
    if (!first) await this.playbackManager.stop()
    else if ((await this.load(first, { isForced: true })) && autoPlay) await this.playbackManager.play()
  }

  private async follow(track: Track) {
    try {
      await this.load(track)
      if (this.autoPlayOnTrackChange) await this.playbackManager.play()
    } catch (error) {
      Logger.error(TAG, 'Error following the queue', { error: messageOf(error) })
    }
  }

  /** The tempo for the beat clock and the places where the track begins and ends. */
  private prepare(track: Track): BeatPlan {
    const { playback } = PreferencesManager.preferences
    this.plan = planBeat(this.parts.metadataService.getMetadata(track), playback)
    this.parts.beatClock.setBPM(this.plan.bpm, this.plan.beatDropMs)
    return this.plan
  }

  /** Answers whether the track was loaded now; one that is there already, or whose file is missing, is not. */
  private async load(track: Track, { isForced = false, skipsIntro = true }: LoadOptions = {}) {
    const address = addressOf(track)
    if (!address) return false
    if (this.loading && !isForced) {
      // The queue and the player's press often ask for the same track at once.
      if (this.loading.address === address) await this.loading.done
      return false
    }
    if (!isForced && addressOf(this.playbackManager.getCurrentTrack()) === address) return false

    const done = this.loadNow(track, skipsIntro)
    const loading = { address, done }
    this.loading = loading
    try {
      return await done
    } finally {
      if (this.loading === loading) this.loading = null
    }
  }

  private async loadNow(track: Track, skipsIntro: boolean): Promise<boolean> {
    const uri = addressOf(track) ?? ''
    const isOnDevice = !/^https?:/.test(uri)
    if (isOnDevice && !(await BeatFileStore.exists(uri).catch(() => true))) return false

    this.leaveEnd()
    const metadata = this.parts.metadataService.getMetadata(track)
    await this.playbackManager.loadTrack({ metadata, ...track, uri, localPath: track.localPath || uri })
    const { startMs } = this.prepare(track)
    this.loadedAt = clock.now()
    // A track that was loaded before stands where it ended.
    if (skipsIntro && this.playbackManager.getPositionMs() !== startMs)
      await this.playbackManager.seek(startMs)
    await this.playbackManager.setVolume(1)
    return true
  }

  private async interrupt(run: () => Promise<void>) {
    await run()
    this.leaveEnd()
  }

  private leaveEnd() {
    this.fadeOut.cancel()
    this.isEnding = false
  }

  private watch({ state, positionMs, durationMs }: PlaybackUpdate) {
    const isSettled = clock.now() - this.loadedAt >= SETTLING_MS
    if (!durationMs || this.gameMode || this.isEnding || !isSettled) return
    const isPlaying = state === 'PLAYING'
    const fade = this.plan?.fade
    if (fade && isPlaying && positionMs >= fade.startMs - ADVANCE_DELAY_MS) {
      this.isEnding = true
      this.fadeOut.start(fade, () => void this.endTrack())
      return
    }
    const margin = isPlaying ? END_MARGIN_MS : STOPPED_MARGIN_MS
    const hasEnded = durationMs - positionMs < margin
    if (hasEnded && (isPlaying || state === 'PAUSED')) {
      this.isEnding = true
      void this.endTrack()
    }
  }

  private async endTrack() {
    try {
      await clock.sleep(ADVANCE_DELAY_MS)
      if (!this.isEnding) return // the player was faster
      const track = this.queueManager.getCurrentTrack()
      const { autoplay } = PreferencesManager.preferences.playback
      if (track?.loop) this.prepare(track)
      else if (autoplay === false) await this.rewind()
      else if (this.repeats()) {
        await this.rewind()
        await this.playbackManager.play()
      } else await this.next(true)
    } catch (error) {
      Logger.error(TAG, 'Error at the end of a track', { error: messageOf(error) })
    } finally {
      this.isEnding = false
    }
  }

  private repeats(): boolean {
    const { repeatMode, queue } = this.queueManager.getState()
    return repeatMode === RepeatMode.ONE || queue.length === 1
  }

  /** Back to where the track began, silent until it is there. */
  private async rewind() {
    await this.playbackManager.pause()
    await this.playbackManager.seek(this.plan?.startMs ?? 0)
    this.loadedAt = clock.now()
    await this.playbackManager.setVolume(1)
  }
}
