import { EventBus, Logger, messageOf, unawaited } from '@/core'
import { audioFocus } from '@/platform/audioFocus'
import { clock } from '@/platform/clock'
import { touch } from '@/platform/touch'
import type { AudioEngineState, EngineName } from '../types'

/** A start that follows a load has come by then. Later it is the player who presses Play, and means it. */
const START_FOLLOWS_MS = 3000

type Held = Omit<AudioEngineState, 'position'>

/** What both engines share: a state that is current at once, the volume, and starts that were refused. */
export abstract class EngineBase {
  abstract readonly _engineName: EngineName
  private previousRoute: unknown = null
  private volume = 1
  private isMuted = false
  private refusals = 0
  /** What listeners were told last. */
  protected isToldToPlay = false
  /** When a call came during the last load. */
  private takenAt = Number.NEGATIVE_INFINITY
  protected held: Held = {
    uri: null,
    index: null,
    isPlaying: false,
    duration: 0,
    uiVariant: 'full',
    enabled: true,
  }

  constructor(protected readonly tag: string) {
    for (const operation of ['play', 'pause', 'stop', 'seekTo'] as const) this.logFailuresOf(operation)
  }

  /** In seconds: where playback stands. */
  protected abstract position(): number
  abstract play(): Promise<void>
  abstract pause(): Promise<void>
  abstract stop(): Promise<void>
  abstract seekTo(seconds: number): Promise<void>
  protected abstract applyVolume(volume: number): void

  get state(): AudioEngineState {
    return { ...this.held, position: this.position() }
  }

  getRawPositionMs = (): number | null => (this.held.uri === null ? null : this.position() * 1000)

  setUIVariant(uiVariant = 'full'): void {
    this.change({ uiVariant })
  }

  setEnabled(enabled = true): void {
    this.change({ enabled })
    if (!enabled) unawaited(this.pause())
  }

  setPreviousRoute(route: unknown): void {
    this.previousRoute = route
  }

  getPreviousRoute = (): unknown => this.previousRoute

  protected get wantedVolume(): number {
    return this.isMuted ? 0 : this.volume
  }

  async setVolume(volume: number): Promise<void> {
    this.volume = volume
    this.applyVolume(this.wantedVolume)
  }

  mute(): void {
    this.isMuted = true
    this.applyVolume(0)
  }

  unmute(): void {
    this.isMuted = false
    this.applyVolume(this.volume)
  }

  /** A browser wants a touch before the first sound: the refused start is made up for then. */
  protected playAtNextTouch(): void {
    const refusal = ++this.refusals
    const retry = async () => {
      await touch.next()
      if (refusal === this.refusals) await this.play()
    }
    unawaited(retry())
  }

  /** A call that comes while a beat loads keeps it from starting. */
  protected async watchingFocus<Loaded>(load: Promise<Loaded>): Promise<Loaded> {
    const losses = audioFocus.losses()
    try {
      return await load
    } finally {
      this.takenAt = audioFocus.losses() === losses ? Number.NEGATIVE_INFINITY : clock.monotonicMs()
    }
  }

  /** Only for the start that follows the load. */
  protected isFocusTaken(): boolean {
    const { takenAt } = this
    this.takenAt = Number.NEGATIVE_INFINITY
    return audioFocus.isLost() && clock.monotonicMs() - takenAt < START_FOLLOWS_MS
  }

  /** Also where nobody waits for the outcome. */
  private logFailuresOf(operation: 'play' | 'pause' | 'stop' | 'seekTo') {
    const run = this[operation].bind(this) as (to?: number) => Promise<void>
    this[operation] = async (to?: number) => {
      try {
        await run(to)
      } catch (error) {
        Logger.error(this.tag, `${operation}() FAILED`, { to, error: messageOf(error) })
        throw error
      }
    }
  }

  protected forgetRefusedStart(): void {
    this.refusals++
  }

  protected change(next: Partial<Held>): void {
    if (this.held.isPlaying && next.isPlaying === false) audioFocus.rest()
    this.held = { ...this.held, ...next }
  }

  protected announce(event: 'AUDIO_PLAYING' | 'AUDIO_PAUSED' | 'AUDIO_ENDED' | 'AUDIO_STOPPED'): void {
    this.isToldToPlay = event === 'AUDIO_PLAYING'
    EventBus.emit(event, { position: this.position(), engine: this._engineName })
  }
}
