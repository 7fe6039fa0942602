import { type AudioPlayer, type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import type { LockScreenText, OwnChange, StreamPlayer } from './types'

export type { OwnChange, StreamPlayer } from './types'

/** A slow line needs a while to the first sound. */
const LOAD_LIMIT_MS = 15_000
const ASK_EVERY_MS = 500
const READ_EVERY_S = 1
const FRAME_MS = 16
/** While the app is away nothing else wakes it. */
const STATUS_EVERY_MS = 250

async function openPlayer(follow: (player: AudioPlayer, status: AudioStatus) => void): Promise<AudioPlayer> {
  await setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    // The package would give the focus back between two beats: `audioFocus` keeps it.
    interruptionMode: 'mixWithOthers',
  })
  const player = createAudioPlayer(null, { updateInterval: STATUS_EVERY_MS })
  player.addListener('playbackStatusUpdate', status => {
    follow(player, status)
    if (appState.current() !== 'active') clock.catchUp()
  })
  return player
}

class PhonePlayer implements StreamPlayer {
  private opening: Promise<AudioPlayer> | null = null
  private player: AudioPlayer | null = null
  private loading: { resolve(): void; reject(error: Error): void } | null = null
  private loads = 0
  private uri = ''
  private isIdle = false
  private reopening: Promise<void> | null = null
  private isWanted = false
  private isMoving = false
  private known = { seconds: 0, atMs: 0 }
  private length = 0
  private loops = false
  private isOnLockScreen = false
  /** Where it rested before it ran along with a game. */
  private restedAt: number | null = null
  private listener: (change: OwnChange) => void = () => {}

  async load(uri: string, loop: boolean): Promise<void> {
    const load = ++this.loads
    this.loading?.resolve()
    this.opening ??= openPlayer((...told) => this.follow(...told)).catch(error => {
      this.opening = null // the next load tries again
      throw error
    })
    const player = await this.opening
    if (load !== this.loads) return
    this.player = player

    this.pause() // it would play on with the new file
    player.loop = loop
    player.replace({ uri })
    this.uri = uri
    this.isIdle = false
    this.loops = loop
    this.length = 0
    this.known = { seconds: 0, atMs: 0 }
    await this.untilLoaded(player)
    if (load === this.loads) this.length = player.duration
  }

  unload(): void {
    this.loads++
    this.loading?.resolve()
    this.pause()
  }

  /** Asking the player holds up the screen, so time itself tells most of the way. */
  position = (): number => {
    if (!this.isMoving) return this.known.seconds
    const elapsed = (clock.monotonicMs() - this.known.atMs) / 1000
    if (elapsed > READ_EVERY_S) return this.read()
    const seconds = this.known.seconds + elapsed
    if (!this.length) return seconds
    return this.loops ? seconds % this.length : Math.min(seconds, this.length)
  }

  duration = () => this.length || this.player?.duration || 0
  isPlaying = () => this.isWanted

  async play(): Promise<boolean> {
    this.isWanted = true
    try {
      if (this.isIdle) await this.openAnew()
    } catch (error) {
      if (!this.isWanted) return true // nobody waits for it any more
      this.isWanted = false
      throw error
    }
    if (this.isWanted) this.player?.play()
    return true
  }

  async untilHeard(): Promise<void> {
    while (this.isWanted && !this.isMoving) await clock.sleep(FRAME_MS)
  }

  pause(): void {
    this.isWanted = false
    this.player?.pause()
    this.isMoving = false
    this.read()
  }

  async seekTo(seconds: number): Promise<void> {
    await this.player?.seekTo(seconds)
    this.known = { seconds, atMs: clock.monotonicMs() }
  }

  setVolume(volume: number): void {
    if (this.player) this.player.volume = volume
  }

  showOnLockScreen({ title, artist, artworkUrl }: LockScreenText): void {
    const text = {
      title: title ?? undefined,
      artist: artist ?? undefined,
      artworkUrl: artworkUrl ?? undefined,
    }
    if (this.isOnLockScreen) {
      this.player?.updateLockScreenMetadata(text)
    } else if (appState.current() === 'active') {
      this.player?.setActiveForLockScreen(true, text, { showSeekForward: true, showSeekBackward: true })
      this.isOnLockScreen = this.player !== null
    }
  }

  hideFromLockScreen(): void {
    if (this.isOnLockScreen) this.player?.clearLockScreenControls()
    this.isOnLockScreen = false
  }

  giveWay(): void {
    this.setVolume(0)
  }

  accompany(sounding: LockScreenText | null): void {
    const { player, restedAt } = this
    const isPlaying = sounding !== null
    if (sounding) this.showOnLockScreen(sounding)
    if (!player || isPlaying === (restedAt !== null)) return
    this.restedAt = isPlaying ? this.position() : null
    player.loop = isPlaying || this.loops // a game may be longer
    if (restedAt === null) return void this.play().catch(() => {}) // only the keys are missing then
    this.pause()
    void player.seekTo(restedAt)
    this.known.seconds = restedAt
  }

  onOwnChange(listener: (change: OwnChange) => void): void {
    this.listener = listener
  }

  private openAnew(): Promise<void> {
    const run = async () => {
      const { player, loads } = this
      if (!player) return
      player.replace({ uri: this.uri })
      await this.untilLoaded(player)
      if (loads !== this.loads) return
      this.isIdle = false
      await this.seekTo(this.known.seconds)
    }
    this.reopening ??= run().finally(() => {
      this.reopening = null
    })
    return this.reopening
  }

  /** The player tells; it is asked as well, because nothing must hang on one missed word. */
  private async untilLoaded(player: AudioPlayer): Promise<void> {
    const loaded = new Promise<void>((resolve, reject) => {
      this.loading = { resolve, reject }
    })
    const { loading } = this
    const startedMs = clock.monotonicMs()
    const cancel = clock.every(ASK_EVERY_MS, () => {
      if (player.isLoaded) loading?.resolve()
      else if (clock.monotonicMs() - startedMs >= LOAD_LIMIT_MS) {
        loading?.reject(new Error('The sound did not arrive in time'))
      }
    })
    try {
      await loaded
    } finally {
      cancel()
      if (this.loading === loading) this.loading = null
    }
  }

  private read(): number {
    // What is opened anew stands at its start. The sound goes on from where it broke off.
    if (this.isIdle) return this.known.seconds
    this.known = { seconds: this.player?.currentTime ?? 0, atMs: clock.monotonicMs() }
    return this.known.seconds
  }

  private follow(player: AudioPlayer, status: AudioStatus) {
    const { playing, isBuffering } = status
    // A busy app hears of the end late, when it may have moved the sound.
    if (status.didJustFinish && player.currentStatus.playbackState !== 'ended') return
    if (this.loading) {
      if (status.error) this.loading.reject(new Error(status.error))
      else if (status.isLoaded && player.isLoaded) this.loading.resolve()
      return
    }
    // After an error, or a "stop" from a car, it does nothing more with what it has.
    if (status.playbackState === 'idle') {
      const wasWanted = this.isWanted
      this.pause()
      this.isIdle = true
      const isGameAlone = status.error && this.restedAt !== null // it goes on without its company
      if (wasWanted && !isGameAlone) this.listener('paused')
      return
    }
    const isOwn = playing !== this.isWanted && !isBuffering && !status.didJustFinish
    if (isOwn && player.playing !== playing) return // told before the last command
    if (isOwn && playing) this.isIdle = false // the car's "play" has opened it anew
    const isMoving = playing && !isBuffering
    if (isMoving !== this.isMoving || !isMoving) this.read() // it is also moved on the lock screen
    this.isMoving = isMoving
    if (status.didJustFinish) {
      this.pause() // otherwise a seek would set it going again
      this.listener('ended')
    } else if (isOwn) {
      this.isWanted = playing
      this.listener(playing ? 'playing' : 'paused')
    }
  }
}

export const streamPlayer: StreamPlayer = new PhonePlayer()
