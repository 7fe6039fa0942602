import { EventBus, Logger, messageOf, within } from '@/core'
import { appState } from '@/platform/appState'
import { audioFocus } from '@/platform/audioFocus'
import { type AudioGraph, type DecodedSound, openAudioGraph, type RunningSound } from '@/platform/audioGraph'
import { clock } from '@/platform/clock'
import { lengthOfMp3 } from '@/platform/mp3'
import { type AudioEngine, LONG_BEAT_MS } from '../types'
import { DecodedSounds } from './DecodedSounds'
import { EngineBase } from './engineBase'

/** Plays whole decoded files, exactly in time and without gaps. For games. */
class BufferEngine extends EngineBase implements AudioEngine {
  readonly _engineName = 'buffer'
  private graph: AudioGraph | null = null
  /** What is loaded, or about to be. */
  private wanted: string | null = null
  /** What was last asked for ahead. */
  private next: string | null = null
  private readonly sounds = new DecodedSounds(
    () => this.openGraph(),
    () => this.wanted,
    uri => uri === this.wanted || uri === this.next,
  )
  private sound: DecodedSound | null = null
  private running: RunningSound | null = null
  /** Where the running sound began, or where a resting one will. */
  private offset = 0
  /** Where the sound was before the last seek: it is heard until the new place has reached the ear. */
  private left: { startedAt: number; offset: number } | null = null
  private unheard: { tell(): void; cancel(): void } | null = null
  private loops = false
  private loads = 0
  /** Tells a start that waited for the device whether something else has happened since. */
  private moves = 0
  private isStarting = false
  private ahead: { wanted: string | null; done: Promise<void> } | null = null

  constructor() {
    super('[BufferPlaybackProvider]')
    appState.subscribe(state => {
      if (state !== 'active') this.interrupt()
    })
  }

  async load(uri: string, index: number | null = null, loop = false): Promise<void> {
    if (!uri) return
    const load = ++this.loads
    this.wanted = uri
    this.rest(0)
    this.sound = null
    this.change({ uri: null, index: null, duration: 0, isPlaying: false })
    try {
      const sound = await this.watchingFocus(this.sounds.decode(uri))
      if (load !== this.loads) return
      this.loops = loop
      this.take(uri, sound, index)
    } catch (error) {
      if (load !== this.loads) return
      Logger.error(this.tag, 'load() FAILED', { uri, error: messageOf(error) })
      throw error
    }
  }

  async play(): Promise<void> {
    if (!this.sound || !this.held.enabled) return
    if (this.isFocusTaken()) return this.graph?.suspend()
    if (!this.running) {
      const move = ++this.moves
      if (appState.current() !== 'active') {
        const losses = audioFocus.losses()
        await appInFront() // a game waits for its player
        if (move !== this.moves || audioFocus.losses() !== losses) return
      }
      audioFocus.take({ onLost: () => this.interrupt(), onReturned() {} })
      this.isStarting = true
      const isAllowed = await this.openGraph()
        .resume(this.sound, this.loops)
        .catch(error => {
          Logger.warn(this.tag, 'audioContext.resume() failed', { error: messageOf(error) })
          if (move === this.moves) throw error
          return false // nobody waits for it any more
        })
        .finally(() => {
          if (move === this.moves) this.isStarting = false
        })
      if (move !== this.moves) return
      if (!isAllowed) {
        Logger.warn(this.tag, 'AudioContext is not running at play time')
        return this.playAtNextTouch()
      }
      this.start(this.offset)
    }
    this.change({ isPlaying: true })
    this.tellWhenHeard(() => this.announce('AUDIO_PLAYING'))
  }

  async pause(): Promise<void> {
    this.rest(this.position())
    this.graph?.suspend()
    if (!this.isToldToPlay) return // a load may have ended the sound without a word
    this.change({ isPlaying: false })
    this.announce('AUDIO_PAUSED')
  }

  async stop(): Promise<void> {
    this.rest(0)
    this.graph?.suspend()
    this.change({ isPlaying: false })
    this.announce('AUDIO_STOPPED')
  }

  async seekTo(seconds: number): Promise<void> {
    if (!this.sound) {
      Logger.warn(this.tag, 'seekTo() abort — no buffer loaded', { seconds })
      return
    }
    const target = within(seconds, 0, this.sound.duration)
    const tell = () => EventBus.emit('AUDIO_SEEKED', { toPosition: target, engine: this._engineName })
    if (this.running) {
      this.start(target)
      this.tellWhenHeard(tell)
    } else {
      this.offset = target // a start that still waits begins there
      tell()
    }
  }

  async releaseAll(): Promise<void> {
    this.loads++
    this.wanted = null
    this.next = this.ahead?.wanted ?? null
    this.rest(0)
    this.sounds.clear()
    this.sound = null
    this.change({ uri: null, index: null, duration: 0, isPlaying: false })
  }

  /** The position that is heard, which is the old one for a moment after a seek. */
  override getRawPositionMs = (): number | null => {
    if (this.held.uri === null) return null
    const now = this.graph?.now() ?? 0
    const isOldHeard = this.left && this.running && now < this.running.startedAt
    const seconds = isOldHeard && this.left ? this.left.offset + now - this.left.startedAt : this.position()
    return Math.max(0, seconds) * 1000
  }

  setLockScreenEnabled(): void {}

  /** One after another, and of those that wait only the last: each takes much memory. */
  async preloadNext(uri: string): Promise<void> {
    if (!uri) return
    this.next = uri
    if (this.ahead) this.ahead.wanted = uri
    else this.ahead = { wanted: uri, done: Promise.resolve().then(() => this.decodeAhead()) }
    await this.ahead.done
  }

  /** Takes a file that is decoded already; answers false when it is not. */
  primeFromCache(uri: string): boolean {
    const sound = this.sounds.get(uri)
    if (!sound) return false
    this.rest(0)
    this.wanted = uri
    this.loops = false
    this.take(uri, sound, this.held.index)
    return true
  }

  /** Gives all sound back when the games are over. */
  closeContext(): void {
    void this.releaseAll()
    void this.graph?.close().catch(() => {}) // closed or broken, it is not used again
    this.graph = null
  }

  protected position(): number {
    if (!this.running || !this.graph) return this.offset
    const elapsed = Math.max(0, this.graph.now() - this.running.startedAt)
    const duration = this.sound?.duration ?? 0
    const position = this.offset + elapsed
    return this.loops && duration > 0 ? position % duration : Math.min(position, duration)
  }

  protected applyVolume = (volume: number) => this.graph?.setGain(volume)

  private openGraph(): AudioGraph {
    if (!this.graph) {
      this.graph = openAudioGraph(() => this.interrupt())
      this.graph.setGain(this.wantedVolume)
    }
    return this.graph
  }

  /** The system has taken the sound away, or the player has left. */
  private interrupt() {
    if (this.running || this.isStarting) void this.pause()
    else this.graph?.suspend() // it may wait for the next beat
  }

  private async decodeAhead() {
    const { ahead } = this
    while (ahead?.wanted) {
      const uri = ahead.wanted
      ahead.wanted = null
      try {
        if ((await lengthOfMp3(uri)) * 1000 > LONG_BEAT_MS) continue
        await this.sounds.decode(uri)
      } catch (error) {
        if (uri === this.next) Logger.warn(this.tag, 'preloadNext failed', { uri, error: messageOf(error) })
      }
    }
    this.ahead = null
  }

  private take(uri: string, sound: DecodedSound, index: number | null) {
    this.sound = sound
    this.change({ uri, index, duration: sound.duration, isPlaying: false })
  }

  /** Clocks start on these events, so they come when the ear gets the sound, or before the next change. */
  private tellWhenHeard(tell: () => void) {
    this.tellNow()
    const untilHeard = (this.running?.startedAt ?? 0) - (this.graph?.now() ?? 0)
    this.unheard = { tell, cancel: clock.after(Math.max(0, untilHeard * 1000), () => this.tellNow()) }
  }

  private tellNow() {
    const { unheard } = this
    this.unheard = null
    unheard?.cancel()
    unheard?.tell()
  }

  private rest(offset: number) {
    this.tellNow()
    this.left = null
    this.moves++
    this.isStarting = false
    this.forgetRefusedStart()
    this.running?.stop()
    this.running = null
    this.offset = offset
  }

  private start(offset: number) {
    if (!this.sound) return
    const left = this.running && { startedAt: this.running.startedAt, offset: this.offset }
    this.rest(offset)
    this.left = left
    this.running = this.openGraph().play(this.sound, offset, this.loops, () => {
      this.rest(this.sound?.duration ?? 0)
      this.graph?.suspend()
      this.change({ isPlaying: false })
      this.announce('AUDIO_ENDED')
    })
  }
}

function appInFront(): Promise<void> {
  return new Promise(resolve => {
    const stop = appState.subscribe(state => {
      if (state !== 'active') return
      stop()
      resolve()
    })
  })
}

export const bufferEngine: AudioEngine = new BufferEngine()
