import { type AudioPlayer, type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { clock } from '@/platform/clock'
import type { LockScreenText, StreamAudio, StreamPlayer } from './types'

export type { StreamPlayer } from './types'

const LOAD_LIMIT_MS = 3000
const READ_EVERY_S = 1
const FRAME_MS = 16

/** Plays while the device is silenced and in the background, and stops other apps' sound. */
let audioMode: Promise<void> | null = null
const readyAudioMode = () => {
  audioMode ??= setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  })
  return audioMode
}

function loaded(player: AudioPlayer): Promise<void> {
  if (player.isLoaded) return Promise.resolve()
  return new Promise(resolve => {
    const limit = setTimeout(resolve, LOAD_LIMIT_MS)
    const subscription = player.addListener('playbackStatusUpdate', ({ isLoaded }) => {
      if (!isLoaded) return
      clearTimeout(limit)
      subscription.remove()
      resolve()
    })
  })
}

class PhonePlayer implements StreamPlayer {
  private isWanted = false
  private isMoving = false
  private known = { seconds: 0, atMs: 0 }
  private readonly length: number
  private listener: (change: 'playing' | 'paused' | 'ended') => void = () => {}

  constructor(
    private readonly player: AudioPlayer,
    private readonly loops: boolean,
  ) {
    this.length = player.duration || 0
    player.addListener('playbackStatusUpdate', status => this.follow(status))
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

  duration = () => this.length || this.player.duration || 0
  isPlaying = () => this.isWanted

  async play(): Promise<boolean> {
    this.isWanted = true
    this.player.play()
    return true
  }

  async untilHeard(): Promise<void> {
    while (this.isWanted && !this.isMoving) await clock.sleep(FRAME_MS)
  }

  pause(): void {
    this.isWanted = false
    this.player.pause()
    this.isMoving = false
    this.read()
  }

  async seekTo(seconds: number): Promise<void> {
    await this.player.seekTo(seconds)
    this.known = { seconds, atMs: clock.monotonicMs() }
  }

  setVolume(volume: number): void {
    this.player.volume = volume
  }

  showOnLockScreen({ title, artist, artworkUrl }: LockScreenText): void {
    this.player.setActiveForLockScreen(
      true,
      { title: title ?? undefined, artist: artist ?? undefined, artworkUrl: artworkUrl ?? undefined },
      { showSeekForward: true, showSeekBackward: true },
    )
  }

  hideFromLockScreen = () => this.player.clearLockScreenControls()

  onOwnChange(listener: (change: 'playing' | 'paused' | 'ended') => void): void {
    this.listener = listener
  }

  release(): void {
    this.listener = () => {}
    this.player.pause()
    this.player.remove()
    this.player.release()
  }

  private read(): number {
    this.known = { seconds: this.player.currentTime, atMs: clock.monotonicMs() }
    return this.known.seconds
  }

  private follow({ playing, didJustFinish, isBuffering }: AudioStatus) {
    const isMoving = playing && !isBuffering
    if (isMoving !== this.isMoving) this.read()
    this.isMoving = isMoving
    if (didJustFinish && !this.loops) {
      this.isWanted = false
      this.listener('ended')
    } else if (playing !== this.isWanted && !isBuffering) {
      this.isWanted = playing
      this.listener(playing ? 'playing' : 'paused')
    }
  }
}

export const streamAudio: StreamAudio = {
  async create(uri, loop) {
    await readyAudioMode()
    const player = createAudioPlayer({ uri })
    player.loop = loop
    await loaded(player)
    return new PhonePlayer(player, loop)
  },
}
