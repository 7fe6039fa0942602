/*
 * Stands in front of the engine in the slot, turns its seconds into milliseconds and keeps the
 * state, the track and two volumes. Most commands run through ask(), which logs a failure and
 * passes it on. News from commands, engine events and the poll meets in setState(), which tells
 * the listeners when the state differs. The slot is read anew at each call, so an engine put into
 * it later is used from then on. Call initialize() first: without an engine loadTrack() throws,
 * while play() or seek() only log.
 */
import { callSafely, EventBus, Logger, messageOf, within } from '@/core'
import { clock } from '@/platform/clock'
import { soundAt } from './beats/soundNames'
import { trackAddress } from './trackAddress'
import {
  type AudioEngine,
  type EngineSlot,
  type LockScreenInfo,
  PLAYBACK_STATES,
  type PlaybackStateName,
  type PlaybackUpdate,
  POLLING_INTERVALS,
  type Track,
  type TrackMetadata,
} from './types'

const TAG = '[PlaybackManager]'
const MOVED_MS = 50

/**
 * The first name that is not empty wins, as || also passes over ''. With none at all the field is
 * null.
 */
export const lockScreenInfoOf = (track: Track): LockScreenInfo => ({
  title: track.beatTitle || track.title || track.name || null,
  artist: track.beatArtist || track.artist || track.creator || null,
  artworkUrl: track.coverArt || track.artwork || track.albumArt || null,
})

/** Talks to whichever engine is in use, in milliseconds, and tells everybody what it does. */
class Manager {
  private slot: EngineSlot | null = null
  private state: PlaybackStateName = PLAYBACK_STATES.STOPPED
  private track: Track | null = null
  /** What lay at the track's address when it was loaded. */
  private sound: string | null = null
  /**
   * Kept while a load runs, so that a second request for the same address can share its promise.
   */
  private loading: { address: string; done: Promise<void> } | null = null
  private masterVolume = 1
  private trackVolume = 1
  /**
   * The position told last; the poll measures from here how far the sound has moved.
   */
  private notifiedMs = 0
  private isAtEnd = false
  private stops: (() => void)[] = []
  private readonly listeners = new Set<(update: PlaybackUpdate) => void>()

  initialize(slot: EngineSlot): void {
    // An empty slot changes nothing. Call destroy() before a second initialize(), since the list
    // of stops is overwritten and the earlier subscriptions could not be ended any more.
    if (!slot.current) {
      Logger.error(TAG, 'Cannot initialize: audioEngineRef is null')
      return
    }
    this.slot = slot
    // The name is compared when the event arrives, so an engine that is no longer in the slot
    // cannot change the state.
    const follow = (state: PlaybackStateName) => (event: { engine?: string }) => {
      if (event.engine === this.slot?.current?._engineName) this.setState(state)
    }
    this.stops = [
      EventBus.on('AUDIO_PLAYING', follow('PLAYING')),
      EventBus.on('AUDIO_PAUSED', follow('PAUSED')),
      EventBus.on('AUDIO_ENDED', event => {
        // Set before the state changes, so that a listener told of PAUSED already gets true from
        // hasEnded().
        if (event.engine === this.slot?.current?._engineName) this.isAtEnd = true
        follow('PAUSED')(event)
      }),
      EventBus.on('AUDIO_STOPPED', follow('STOPPED')),
      clock.every(POLLING_INTERVALS.playbackManager, () => this.poll()),
    ]
  }

  destroy(): void {
    for (const stop of this.stops) stop()
    this.stops = []
    this.slot = null
    this.listeners.clear()
  }

  /** A file that is loaded already, or on its way, is not loaded again. */
  async loadTrack(track: Track): Promise<void> {
    const engine = this.slot?.current
    if (!engine) {
      Logger.error(TAG, 'loadTrack() failed: Audio engine not initialized')
      throw new Error('Audio engine not initialized')
    }
    const address = trackAddress(track)
    if (!address) {
      Logger.error(TAG, 'loadTrack() failed: Invalid track')
      throw new Error('Invalid track object')
    }
    // Asked before holds(): the track is set as soon as its load begins, so holds() would say yes
    // to a file still on its way and the caller would go on too early.
    if (this.loading?.address === address) return this.loading.done
    if (this.holds(track)) return

    this.track = track
    this.isAtEnd = false
    // Taken before the load. If soundAt() answers differently later, holds() says no and the file
    // is loaded again.
    this.sound = soundAt(address)
    const done = engine.load(address, track.index ?? null, track.loop ?? false, lockScreenInfoOf(track))
    this.loading = { address, done }
    try {
      await done
      if (this.track === track) {
        this.state = 'STOPPED' // otherwise another one was asked for meanwhile
        this.tellAll()
      }
    } catch (error) {
      if (this.track === track) this.track = null // so that the next try loads it
      throw this.failed('loadTrack', error)
    } finally {
      // A load of another address may have begun meanwhile; its entry must stay.
      if (this.loading?.done === done) this.loading = null
    }
  }

  async reloadCurrentTrack(): Promise<void> {
    const { track } = this
    if (!track) return Logger.warn(TAG, 'reloadCurrentTrack(): No track to reload')
    // With the track still set, holds() would answer yes and nothing would be loaded.
    this.track = null
    await this.loadTrack({ ...track })
  }

  async play(): Promise<void> {
    if (!this.track) return Logger.error(TAG, 'play() failed: No track loaded')
    await this.ask('play', async engine => {
      await engine.play()
      // An engine can come back from play() without playing; the state then stays as it was.
      if (engine.state.isPlaying) this.setState('PLAYING')
    })
  }

  pause = () => this.rest('pause', 'PAUSED')
  stop = () => this.rest('stop', 'STOPPED')

  async seek(positionMs: number): Promise<void> {
    const move = async (engine: AudioEngine) => {
      // This also clears the end mark, so hasEnded() is false after a seek. The state afterwards
      // is asked of the engine even if the seek failed, and a stopped track becomes PAUSED.
      this.setState('SEEKING')
      try {
        await engine.seekTo(positionMs / 1000)
      } finally {
        this.setState(engine.state.isPlaying ? 'PLAYING' : 'PAUSED')
      }
    }
    await this.ask('seek', move, { positionMs })
  }

  /** Of this track; the player's master volume is applied on top. */
  async setVolume(volume: number): Promise<void> {
    // Kept even without an engine; followEngine() hands it to the next one.
    this.trackVolume = within(volume, 0, 1)
    if (!this.slot?.current) return Logger.error(TAG, 'setVolume() failed: Audio engine not initialized')
    // Unlike a failed play() or seek(), this one is logged and does not reach the caller.
    await this.applyVolume().catch(error => {
      Logger.error(TAG, 'setVolume() FAILED', { volume: this.volume, error: messageOf(error) })
    })
  }

  setMasterVolume(volume: number): void {
    this.masterVolume = within(volume, 0, 1)
    this.applyVolume().catch(error => {
      Logger.warn(TAG, 'Error applying master volume', { error: messageOf(error) })
    })
  }

  getMasterVolume = (): number => this.masterVolume

  getPositionMs = (): number => Math.floor((this.slot?.current?.state.position ?? 0) * 1000)
  getDurationMs = (): number => Math.floor((this.slot?.current?.state.duration ?? 0) * 1000)
  getState = (): PlaybackStateName => this.state
  /** Whether the beat rests because it was heard to its end. */
  hasEnded = (): boolean => this.isAtEnd && this.state === 'PAUSED'
  getCurrentTrack = (): Track | null => this.track

  /** Whether the track is loaded, with the sound that its file has now. */
  holds(track: Track): boolean {
    const address = trackAddress(track)
    if (!address || trackAddress(this.track) !== address) return false
    return this.sound === soundAt(address)
  }

  /** The loaded track is played by another timing from now on. */
  retime(track: Track, metadata: TrackMetadata): void {
    // The same metadata object tells nobody anything. Otherwise the track becomes a copy with the
    // same address, which needs no new load.
    if (!this.holds(track) || this.track?.metadata === metadata) return
    this.track = { ...this.track, metadata }
    this.tellAll()
  }

  /** For whoever empties an engine: the next load of the same file must reach it. */
  forgetCurrentTrack(): void {
    this.track = null
    // Otherwise a request for the same address would get the old promise and never reach the
    // engine.
    this.loading = null
  }

  /** Lets go of the sound: nothing is left to play. */
  async unload(): Promise<void> {
    this.forgetCurrentTrack()
    await this.ask('unload', engine => engine.releaseAll())
    // Set directly, because setState() would tell nobody if the state was STOPPED already,
    // although the track is gone.
    this.state = 'STOPPED'
    this.tellAll()
  }

  /** Called when another engine has taken over. */
  async followEngine(): Promise<void> {
    await this.setVolume(this.trackVolume)
    this.setState(this.slot?.current?.state.isPlaying ? 'PLAYING' : 'PAUSED')
  }

  subscribe = (listener: (update: PlaybackUpdate) => void): (() => void) => {
    this.listeners.add(listener)
    // A new listener hears the present state at once, before anything changes.
    this.tell(listener, 'Error in listener during initial notification')
    return () => {
      this.listeners.delete(listener)
    }
  }

  private rest(operation: 'pause' | 'stop', state: PlaybackStateName): Promise<void> {
    return this.ask(operation, async engine => {
      await engine[operation]()
      if (!engine.state.isPlaying) this.setState(state)
    })
  }

  private async ask(
    operation: string,
    run: (engine: AudioEngine) => Promise<void>,
    details?: object,
  ): Promise<void> {
    const engine = this.slot?.current
    // A missing engine is logged and the promise resolves; only a failure of the engine itself
    // rejects.
    if (!engine) return Logger.error(TAG, `${operation}() failed: Audio engine not initialized`)
    try {
      await run(engine)
    } catch (error) {
      throw this.failed(operation, error, details)
    }
  }

  private failed(operation: string, error: unknown, details?: object): unknown {
    Logger.error(TAG, `${operation}() FAILED`, { ...details, error: messageOf(error) })
    return error
  }

  private get volume(): number {
    return this.masterVolume * this.trackVolume
  }

  private async applyVolume() {
    await this.slot?.current?.setVolume(this.volume)
  }

  private setState(state: PlaybackStateName) {
    // Stands before the comparison, so that the mark goes even when the state stays the same.
    if (state !== 'PAUSED') this.isAtEnd = false
    // An engine's event and the command that caused it often report the same state; listeners hear
    // of it once.
    if (state === this.state) return
    this.state = state
    this.tellAll()
  }

  /** The engine also rests by itself, when the app goes to the background. */
  private poll() {
    const engine = this.slot?.current
    if (!engine) return
    const { isPlaying } = engine.state
    // Only PLAYING and PAUSED are corrected. STOPPED and SEEKING stay, whatever the engine does.
    if (isPlaying && this.state === 'PAUSED') this.setState('PLAYING')
    if (!isPlaying && this.state === 'PLAYING') this.setState('PAUSED')
    // A change of state just above has renewed notifiedMs, so listeners are not told the same
    // position twice.
    if (Math.abs(this.getPositionMs() - this.notifiedMs) >= MOVED_MS) this.tellAll()
  }

  private tellAll() {
    this.notifiedMs = this.getPositionMs()
    for (const listener of this.listeners) this.tell(listener)
  }

  private tell(listener: (update: PlaybackUpdate) => void, failure = 'Error in listener callback') {
    const update = {
      state: this.state,
      track: this.track,
      positionMs: this.getPositionMs(),
      durationMs: this.getDurationMs(),
    }
    callSafely(listener, error => Logger.error(TAG, failure, { error: messageOf(error) }), update)
  }
}

export const PlaybackManager = new Manager()
