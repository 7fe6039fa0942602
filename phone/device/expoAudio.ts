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
  hasNetwork = true

  constructor(private readonly updateInterval: number) {
    this.tellRegularly()
  }

  get isLoaded() {
    return this.state === 'ready'
  }
  get playing() {
    return this.state === 'ready' && this.playWhenReady
  }
  get duration() {
    return this.state === 'idle' || this.state === 'buffering' ? 0 : LENGTH_S
  }
  get currentTime() {
    const elapsed = this.playing ? (performance.now() - this.from.atMs) / 1000 : 0
    return Math.min(LENGTH_S, this.from.seconds + elapsed)
  }

  addListener(_: 'playbackStatusUpdate', listener: (status: Status) => void) {
    this.listeners.add(listener)
    return { remove: () => this.listeners.delete(listener) }
  }

  replace({ uri }: { uri: string }) {
    this.source = uri
    this.state = 'buffering'
    this.from = { seconds: 0, atMs: performance.now() }
    const loading = ++this.loadings
    this.tell()
    if (uri.startsWith(SILENT_HOST)) return
    system.setTimeout(() => {
      if (loading !== this.loadings) return
      if (!this.hasNetwork) return this.fail()
      this.from.atMs = performance.now()
      this.state = 'ready'
      this.tell()
    }, LOADING_MS)
  }

  /** The connection is lost, for instance. The player then rests until it gets another file. */
  fail() {
    this.change(() => {
      this.state = 'idle'
    })
    this.tell({ error: 'Source error' })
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

  async seekTo(seconds: number) {
    this.change(() => {
      if (this.state === 'ended') this.state = 'ready'
      this.from.seconds = seconds
    })
  }

  setActiveForLockScreen(_: boolean, { title }: { title?: string }) {
    if (system.appState !== 'active') throw new Error('Not allowed to start service: app is in background')
    system.hasPlaybackService = true
    this.lockScreenTitle = title ?? null
  }

  updateLockScreenMetadata({ title }: { title?: string }) {
    if (system.hasPlaybackService) this.lockScreenTitle = title ?? null
  }

  clearLockScreenControls() {
    system.hasPlaybackService = false
    this.lockScreenTitle = null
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

  /** Events reach the app a moment later than its own calls. */
  private tell(more: Status = {}) {
    const status = {
      playing: this.playing,
      isLoaded: this.isLoaded || this.state === 'ended',
      isBuffering: this.state === 'buffering',
      didJustFinish: false,
      error: null,
      ...more,
    }
    system.setTimeout(() => {
      for (const listener of this.listeners) listener(status)
    }, 1)
  }
}

export const players: AudioPlayer[] = []

export const expoAudio = {
  setAudioModeAsync: async () => {},
  createAudioPlayer(_: null, { updateInterval }: { updateInterval: number }) {
    const player = new AudioPlayer(updateInterval)
    players.push(player)
    return player
  },
}
