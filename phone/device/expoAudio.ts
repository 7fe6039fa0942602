// expo-audio's player as its Kotlin sources have it: it tells its status by itself, also while the app is away.
import { system } from './system'

/** Every beat has this length here. */
export const LENGTH_S = 100
const LOADING_MS = 40
/** What comes from here is on its way for ever. */
export const SILENT_HOST = 'https://silent.example/'

type Status = Record<string, unknown>

export class AudioPlayer {
  volume = 1
  loop = false
  private state: 'idle' | 'buffering' | 'ready' | 'ended' = 'idle'
  private playWhenReady = false
  private loadings = 0
  private from = { seconds: 0, atMs: 0 }
  private readonly listeners = new Set<(status: Status) => void>()
  source: string | null = null
  lockScreenTitle: string | null = null
  /** Of its own at first, and then the one on the lock screen, with which it ends. */
  private hasMediaSession = true
  hasNetwork = true
  /** Events reach the app a moment later than its own calls, and later still while it is busy. */
  eventsTakeMs = 1

  constructor(private readonly updateInterval: number) {
    this.tellRegularly()
  }

  get isLoaded() {
    return this.state === 'ready'
  }
  get playing() {
    return this.state === 'ready' && this.playWhenReady
  }
  get currentStatus(): Status {
    return {
      playbackState: this.state,
      playing: this.playing,
      isLoaded: this.isLoaded || this.state === 'ended',
      isBuffering: this.state === 'buffering',
      didJustFinish: false,
      error: null,
    }
  }
  get duration() {
    return this.state === 'idle' || this.state === 'buffering' ? 0 : LENGTH_S
  }
  get currentTime() {
    const elapsed = this.playing ? (performance.now() - this.from.atMs) / 1000 : 0
    const seconds = this.from.seconds + elapsed
    return this.loop ? seconds % LENGTH_S : Math.min(LENGTH_S, seconds)
  }

  addListener(_: 'playbackStatusUpdate', listener: (status: Status) => void) {
    this.listeners.add(listener)
    return { remove: () => this.listeners.delete(listener) }
  }

  replace({ uri }: { uri: string }) {
    this.source = uri
    this.from = { seconds: 0, atMs: performance.now() }
    this.prepare()
  }

  /** The connection is lost, for instance. The player then rests until it gets another file. */
  fail() {
    this.rest({ error: 'Source error' })
  }

  play() {
    this.change(() => {
      this.playWhenReady = true
    })
  }

  pause() {
    this.change(() => {
      this.playWhenReady = false
    })
  }

  /** What reaches the player past the app: a headset, a car, the lock screen. */
  press(key: 'play' | 'pause' | 'stop') {
    if (!this.hasMediaSession) return
    if (key === 'pause') return this.pause()
    if (key === 'stop') return this.rest()
    if (this.state === 'idle') this.prepare()
    this.play()
  }

  async seekTo(seconds: number) {
    this.change(() => {
      if (this.state === 'ended') this.state = 'ready'
      this.from.seconds = seconds
    })
    this.tell()
  }

  setActiveForLockScreen(_: boolean, { title }: { title?: string }) {
    if (system.appState !== 'active') throw new Error('Not allowed to start service: app is in background')
    system.hasPlaybackService = true
    this.hasMediaSession = true
    this.lockScreenTitle = title ?? null
  }

  updateLockScreenMetadata({ title }: { title?: string }) {
    if (system.hasPlaybackService) this.lockScreenTitle = title ?? null
  }

  clearLockScreenControls() {
    if (system.hasPlaybackService) this.hasMediaSession = false
    system.hasPlaybackService = false
    this.lockScreenTitle = null
  }

  private prepare() {
    const loading = ++this.loadings
    this.state = 'buffering'
    this.tell()
    if (this.source?.startsWith(SILENT_HOST)) return
    system.setTimeout(() => {
      if (loading !== this.loadings) return
      if (!this.hasNetwork) return this.fail()
      this.from.atMs = performance.now()
      this.state = 'ready'
      this.tell()
    }, LOADING_MS)
  }

  /** It keeps its place, but "play" does nothing more until the file is opened anew. */
  private rest(reason?: Status) {
    this.loadings++
    this.from = { seconds: this.currentTime, atMs: performance.now() }
    this.state = 'idle'
    if (reason) this.tell(reason)
    this.tell()
  }

  private change(run: () => void) {
    const wasPlaying = this.playing
    this.from = { seconds: this.currentTime, atMs: performance.now() }
    run()
    if (wasPlaying !== this.playing) this.tell()
  }

  private tellRegularly() {
    system.setTimeout(() => {
      if (this.playing && this.currentTime >= LENGTH_S && !this.loop) {
        this.from = { seconds: LENGTH_S, atMs: performance.now() }
        this.state = 'ended'
        this.tell({ didJustFinish: true, playing: false })
      } else if (this.playing) this.tell()
      this.tellRegularly()
    }, this.updateInterval)
  }

  private tell(more: Status = {}) {
    const status = { ...this.currentStatus, ...more }
    system.setTimeout(() => {
      for (const listener of this.listeners) listener(status)
    }, this.eventsTakeMs)
  }
}

export const players: AudioPlayer[] = []

/** The service behind the lock screen pauses everything when the app is swiped away. */
export function swipeAway() {
  for (const player of players) player.pause()
}

export const expoAudio = {
  setAudioModeAsync: async () => {},
  createAudioPlayer(_: null, { updateInterval }: { updateInterval: number }) {
    const player = new AudioPlayer(updateInterval)
    players.push(player)
    return player
  },
}
