/*
 * Plays one file at a time through the shared streamPlayer and keeps the held state in step with
 * it. Commands come from callers, while changes also arrive from the player itself, from audio
 * focus, from app state and from bus events wired up in the constructor. A load has to finish
 * before play, pause, stop or seekTo touch the player. A sound that the app pauses itself is
 * marked with isInterrupted, and goOn starts it again once focus is held and maySound agrees.
 * While engineSlot holds another engine, this one applies volume 0 and passes media keys on.
 */
import { callSafely, EventBus, Logger, messageOf, PreferencesManager } from '@/core'
import { appState } from '@/platform/appState'
import { audioFocus, type FocusOwner } from '@/platform/audioFocus'
import { type OwnChange, streamPlayer } from '@/platform/streamPlayer'
import { lockScreenInfoOf, PlaybackManager } from '../PlaybackManager'
import type { AudioEngine, LockScreenInfo } from '../types'
import { EngineBase } from './engineBase'
import { engineSlot } from './engineSlot'

/**
 * Merged into the held state, so uiVariant and enabled outlive a load or a release.
 */
const NOTHING = { uri: null, index: null, duration: 0, isPlaying: false }

/** Plays from the file as it goes, with media keys and in the background. For everything but games. */
class StreamEngine extends EngineBase implements AudioEngine {
  readonly _engineName = 'stream'
  private info: LockScreenInfo | null = null
  private isOnLockScreen = true
  private hasWindow = true
  /**
   * Raised by load and releaseAll. Whatever awaits compares its own copy afterwards and gives up
   * if the number has moved on.
   */
  private loads = 0
  /** The app has paused the sound itself and goes on as soon as it may. */
  private isInterrupted = false
  /**
   * Also set without asking for focus, when play comes while the app is away, because goOn demands
   * it.
   */
  private hasFocus = false
  private readonly focusOwner: FocusOwner = {
    onLost: () => {
      // What rests since the headphones went must not sound aloud once a later call has ended.
      if (!this.hasFocus) this.isInterrupted = false
      this.hasFocus = false
      // The base version drops a start that waits for a touch but keeps isInterrupted. The
      // override would clear that mark, and a sound already paused for the background would not
      // come back after the call.
      super.forgetRefusedStart()
      this.interrupt()
    },
    onReturned: () => {
      this.hasFocus = true
      this.goOn()
    },
  }

  constructor() {
    super('[PlaybackProvider]')
    streamPlayer.onOwnChange(change => this.followPlayer(change))
    for (const event of ['AUDIO_PLAYING', 'AUDIO_PAUSED', 'AUDIO_STOPPED', 'AUDIO_ENDED'] as const) {
      EventBus.on(event, ({ engine }) => {
        const isOfGame = engine !== this._engineName && this.isLoaded && this.isBesideOther()
        const sounding = event === 'AUDIO_PLAYING' ? PlaybackManager.getCurrentTrack() : null
        // A game's pause, stop or end passes null here, its start the details of the current
        // track.
        if (isOfGame) streamPlayer.accompany(sounding && lockScreenInfoOf(sounding))
      })
    }
    EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => this.setLockScreenEnabled(enabled))
    EventBus.on('WINDOW_CLOSED', () => {
      this.hasWindow = false
      this.leaveWithWindow()
    })
    appState.subscribe(state => {
      const isActive = state === 'active'
      this.hasWindow ||= isActive
      if (isActive) this.showOnLockScreen()
      if (this.maySound(isActive)) this.goOn()
      else this.interrupt()
    })
  }

  async load(uri: string, index: number | null = null, loop = false, info: LockScreenInfo | null = null) {
    if (!uri) return
    // If a second load begins during the first, the first holds 1 and finds 2: it then returns
    // without touching the state, and its error is swallowed too.
    const load = ++this.loads
    this.forgetRefusedStart()
    this.change(NOTHING)
    try {
      await this.watchingFocus(streamPlayer.load(uri, loop))
      if (load !== this.loads) return
      // The volume depends on which engine has the slot, and that may have changed since it was
      // last applied.
      this.applyVolume(this.wantedVolume)
      this.info = info
      this.change({ uri, index, duration: streamPlayer.duration() })
      this.showOnLockScreen()
    } catch (error) {
      if (load !== this.loads) return
      Logger.error(this.tag, 'load() FAILED', { uri, error: messageOf(error) })
      throw error
    }
  }

  async play(): Promise<void> {
    if (!this.isLoaded || !this.held.enabled) return
    this.forgetRefusedStart()
    const isAway = !this.maySound(appState.current() === 'active')
    if (this.isFocusTaken() || isAway) {
      // Away with focus not taken: hasFocus becomes true, so the next active state lets goOn play.
      // With focus taken and the app in front it stays as it was, and onReturned has to set it.
      this.hasFocus ||= isAway // it begins as soon as the app is back
      this.isInterrupted = true
      return
    }
    this.takeFocus()
    const { loads } = this
    const isAllowed = await streamPlayer.play()
    if (loads !== this.loads) return
    if (!isAllowed) return this.playAtNextTouch()
    // The player may have been paused again while the start was awaited.
    if (!streamPlayer.isPlaying()) return
    this.change({ isPlaying: true, duration: streamPlayer.duration() })
    void this.announceWhenHeard()
  }

  async pause(): Promise<void> {
    this.forgetRefusedStart()
    if (!this.isLoaded) return
    streamPlayer.pause()
    this.change({ isPlaying: false })
    this.announce('AUDIO_PAUSED')
  }

  async stop(): Promise<void> {
    this.forgetRefusedStart()
    if (!this.isLoaded) return
    streamPlayer.pause()
    // Rewound before the announcement, so that listeners are given the position after the seek.
    await streamPlayer.seekTo(0)
    this.change({ isPlaying: false })
    this.announce('AUDIO_STOPPED')
  }

  async releaseAll(): Promise<void> {
    // A load still under way finds the number changed and does not fill the state again.
    this.loads++
    this.forgetRefusedStart()
    const release = () => {
      streamPlayer.hideFromLockScreen()
      streamPlayer.unload()
    }
    this.attempt('Error releasing player', release, 'error')
    this.change(NOTHING)
  }

  async seekTo(seconds: number): Promise<void> {
    if (!this.isLoaded) return
    // Only the lower end is held here: -3 becomes 0. The event below reports the position read
    // back from the player, not the one asked for.
    await streamPlayer.seekTo(Math.max(0, seconds))
    EventBus.emit('AUDIO_SEEKED', { toPosition: this.position(), engine: this._engineName })
  }

  setLockScreenEnabled(enabled: boolean): void {
    this.isOnLockScreen = enabled
    this.attempt('Failed to toggle lock screen controls', () => {
      if (this.isBesideOther()) streamPlayer.giveWay()
      else if (enabled) {
        // Ends the role beside a game: the volume goes back from 0 to the wanted one before the
        // controls are shown.
        streamPlayer.accompany(null)
        this.applyVolume(this.wantedVolume)
        this.showOnLockScreen()
      } else streamPlayer.hideFromLockScreen()
    })
  }

  /** Whatever is asked for while the sound is interrupted holds afterwards. */
  protected override forgetRefusedStart(): void {
    super.forgetRefusedStart()
    this.isInterrupted = false
  }

  protected position = () => (this.isLoaded ? streamPlayer.position() : 0)
  protected applyVolume = (volume: number) =>
    this.attempt('Error setting volume', () => streamPlayer.setVolume(this.isBesideOther() ? 0 : volume))

  /** The sound goes on without what fails here. */
  private attempt(failure: string, step: () => void, level: 'warn' | 'error' = 'warn') {
    callSafely(step, error => Logger[level](this.tag, failure, { error: messageOf(error) }))
  }

  private get isLoaded(): boolean {
    return this.held.uri !== null
  }

  private takeFocus() {
    this.hasFocus = true
    audioFocus.take(this.focusOwner)
  }

  private showOnLockScreen() {
    if (!this.isOnLockScreen || !this.isLoaded || this.isBesideOther()) return
    const info = this.info ?? { title: null, artist: null, artworkUrl: null }
    this.attempt('Failed to set lock screen controls', () => streamPlayer.showOnLockScreen(info))
  }

  /** The other engine has the sound, and this one only the media keys. */
  private isBesideOther = () => engineSlot.current !== null && engineSlot.current !== this

  /**
   * Handles changes the player made without a call from here. Beside another engine the player is
   * paused again and the change counts as a media key, except an end, which is no key press.
   */
  private followPlayer(change: OwnChange) {
    if (!this.isLoaded) return
    if (this.isBesideOther()) {
      streamPlayer.pause()
      if (change !== 'ended') EventBus.emit('MEDIA_KEY_PRESSED')
      return
    }
    this.forgetRefusedStart()
    this.change({ isPlaying: change === 'playing' })
    // Whoever waits for the end compares the two, and a file's own word for its length is not exact.
    if (change === 'ended') this.change({ duration: this.position() || this.held.duration })
    if (change === 'playing') {
      // Playback that began outside play() has not taken focus yet.
      this.takeFocus()
      void this.announceWhenHeard()
    } else {
      this.announce(change === 'ended' ? 'AUDIO_ENDED' : 'AUDIO_PAUSED')
      if (change === 'paused') {
        EventBus.emit('UI_ACTION_PAUSE', { by: 'device' })
        this.leaveWithWindow()
      }
    }
  }

  /** Android pauses the music when the app is swiped away, and would leave its notification behind. */
  private leaveWithWindow() {
    if (!this.hasWindow && !this.held.isPlaying) streamPlayer.hideFromLockScreen()
  }

  /** Clocks start on this event. */
  private async announceWhenHeard() {
    const { loads } = this
    await streamPlayer.untilHeard()
    // A pause or a new load during the wait makes the event untrue, so it is dropped.
    if (loads === this.loads && this.held.isPlaying) this.announce('AUDIO_PLAYING')
  }

  /** Without background playback, and in games, the sound rests while the app is away. */
  private maySound(isActive: boolean): boolean {
    // In the background both must hold: with backgroundPlayback on but the lock screen disabled,
    // the answer is false.
    return isActive || (PreferencesManager.preferences.playback.backgroundPlayback && this.isOnLockScreen)
  }

  private interrupt() {
    // A sound the player has paused is not marked, so goOn leaves it resting.
    if (!this.held.isPlaying) return
    const pause = () => {
      streamPlayer.pause()
      this.change({ isPlaying: false })
      this.isInterrupted = true
    }
    this.attempt('Background pause failed', pause, 'error')
  }

  private goOn() {
    const mayPlay = this.hasFocus && this.maySound(appState.current() === 'active')
    if (!this.isInterrupted || !mayPlay) return
    // play() clears isInterrupted first, and sets it again if the sound still may not start.
    this.play().catch(error => {
      Logger.error(this.tag, 'Background resume failed', { error: messageOf(error) })
    })
  }
}

export const streamEngine: AudioEngine = new StreamEngine()
