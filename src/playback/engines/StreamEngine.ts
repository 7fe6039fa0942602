import { EventBus, Logger, messageOf, PreferencesManager } from '@/core'
import { appState } from '@/platform/appState'
import { type StreamPlayer, streamAudio } from '@/platform/streamPlayer'
import type { AudioEngine, LockScreenInfo } from '../types'
import { EngineBase } from './engineBase'

/** Plays from the file as it goes, with media keys and in the background. For everything but games. */
class StreamEngine extends EngineBase implements AudioEngine {
  readonly _engineName = 'stream'
  private player: StreamPlayer | null = null
  private info: LockScreenInfo | null = null
  private isOnLockScreen = true
  private loads = 0
  private resumesOnReturn = false

  constructor() {
    super('[PlaybackProvider]')
    EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => this.setLockScreenEnabled(enabled))
    appState.subscribe(state => this.followApp(state === 'active'))
  }

  async load(uri: string, index: number | null = null, loop = false, info: LockScreenInfo | null = null) {
    if (!uri) return
    const load = ++this.loads
    await this.releaseAll()
    try {
      const player = await streamAudio.create(uri, loop)
      if (load !== this.loads) return player.release()
      this.player = player
      player.onOwnChange(change => this.followPlayer(change))
      player.setVolume(this.wantedVolume)
      this.info = info
      this.change({ uri, index, duration: player.duration() })
      this.showOnLockScreen()
    } catch (error) {
      if (load !== this.loads) return
      Logger.error(this.tag, 'load() FAILED', { uri, error: messageOf(error) })
      throw error
    }
  }

  async play(): Promise<void> {
    const { player } = this
    if (!player || !this.held.enabled) return
    this.forgetRefusedStart()
    const isAllowed = await player.play()
    if (player !== this.player) return
    if (!isAllowed) return this.playAtNextTouch()
    if (!player.isPlaying()) return
    this.change({ isPlaying: true, duration: player.duration() })
    void this.announceWhenHeard(player)
  }

  async pause(): Promise<void> {
    this.forgetRefusedStart()
    if (!this.player) return
    this.player.pause()
    this.change({ isPlaying: false })
    this.announce('AUDIO_PAUSED')
  }

  async stop(): Promise<void> {
    this.forgetRefusedStart()
    if (!this.player) return
    this.player.pause()
    await this.player.seekTo(0)
    this.change({ isPlaying: false })
    this.announce('AUDIO_STOPPED')
  }

  async releaseAll(): Promise<void> {
    this.forgetRefusedStart()
    this.player?.hideFromLockScreen()
    this.player?.release()
    this.player = null
    this.change({ uri: null, index: null, duration: 0, isPlaying: false })
  }

  async seekTo(seconds: number): Promise<void> {
    if (!this.player) return
    await this.player.seekTo(Math.max(0, seconds))
    EventBus.emit('AUDIO_SEEKED', { toPosition: this.position(), engine: this._engineName })
  }

  setLockScreenEnabled(enabled: boolean): void {
    this.isOnLockScreen = enabled
    if (enabled) this.showOnLockScreen()
    else this.player?.hideFromLockScreen()
  }

  /** Whatever is asked for while the app is away holds when it returns. */
  protected override forgetRefusedStart(): void {
    super.forgetRefusedStart()
    this.resumesOnReturn = false
  }

  protected position = () => this.player?.position() ?? 0
  protected applyVolume = (volume: number) => this.player?.setVolume(volume)

  private showOnLockScreen() {
    // The system takes no new controls from an app that is away: they follow when it returns.
    if (!this.isOnLockScreen || !this.player || appState.current() !== 'active') return
    try {
      this.player.showOnLockScreen(this.info ?? { title: null, artist: null, artworkUrl: null })
    } catch (error) {
      Logger.warn(this.tag, 'Failed to set lock screen controls', { error: messageOf(error) })
    }
  }

  private followPlayer(change: 'playing' | 'paused' | 'ended') {
    this.change({ isPlaying: change === 'playing' })
    // Whoever waits for the end compares the two, and a file's own word for its length is not exact.
    if (change === 'ended') this.change({ duration: this.position() || this.held.duration })
    if (change === 'playing' && this.player) void this.announceWhenHeard(this.player)
    else this.announce(change === 'ended' ? 'AUDIO_ENDED' : 'AUDIO_PAUSED')
  }

  /** Clocks start on this event. */
  private async announceWhenHeard(player: StreamPlayer) {
    await player.untilHeard()
    if (player === this.player && this.held.isPlaying) this.announce('AUDIO_PLAYING')
  }

  /** Without background playback, and in games, the sound rests while the app is away. */
  private followApp(isActive: boolean) {
    if (isActive) {
      this.showOnLockScreen()
      if (this.resumesOnReturn) void this.play().catch(() => {}) // logged there
      this.resumesOnReturn = false
      return
    }
    const playsOn = PreferencesManager.preferences.playback.backgroundPlayback && this.isOnLockScreen
    if (playsOn || !this.held.isPlaying) return
    this.resumesOnReturn = true
    this.player?.pause()
    this.change({ isPlaying: false })
  }
}

export const streamEngine: AudioEngine = new StreamEngine()
