import { callSafely, EventBus, Logger } from '@/core'
import { touch } from '@/platform/touch'
import type { AudioEngineState, EngineName } from '../types'

type Held = Omit<AudioEngineState, 'position'>

/** What both engines share: a state that is current at once, and whoever follows it. */
export abstract class EngineBase {
  abstract readonly _engineName: EngineName
  private readonly listeners = new Set<() => void>()
  private previousRoute: unknown = null
  protected held: Held = {
    uri: null,
    index: null,
    isPlaying: false,
    duration: 0,
    uiVariant: 'full',
    enabled: true,
  }

  constructor(protected readonly tag: string) {}

  /** In seconds: what is heard now. */
  protected abstract position(): number
  abstract play(): Promise<void>
  abstract pause(): Promise<void>
  protected abstract applyVolume(volume: number): void

  get state(): AudioEngineState {
    return { ...this.held, position: this.position() }
  }

  subscribe(listener: () => void): () => void {
    this.listeners.add(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }

  getRawPositionMs = (): number | null => (this.held.uri === null ? null : this.position() * 1000)

  setUIVariant(uiVariant = 'full'): void {
    this.publish({ uiVariant })
  }

  setEnabled(enabled = true): void {
    this.publish({ enabled })
    if (!enabled) void this.pause().catch(() => {}) // logged there
  }

  setPreviousRoute(route: unknown): void {
    this.previousRoute = route
  }

  getPreviousRoute = (): unknown => this.previousRoute

  private volume = 1
  private isMuted = false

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

  private refusals = 0

  /** A browser wants a touch before the first sound: the refused start is made up for then. */
  protected playAtNextTouch(): void {
    const refusal = ++this.refusals
    const retry = async () => {
      await touch.next()
      if (refusal === this.refusals) await this.play()
    }
    retry().catch(() => {}) // logged there
  }

  protected forgetRefusedStart(): void {
    this.refusals++
  }

  protected publish(next: Partial<Held>): void {
    this.held = { ...this.held, ...next }
    for (const listener of this.listeners) {
      callSafely(listener, error => Logger.error(this.tag, 'Error in listener callback', error))
    }
  }

  protected announce(event: 'AUDIO_PLAYING' | 'AUDIO_PAUSED' | 'AUDIO_ENDED' | 'AUDIO_STOPPED'): void {
    EventBus.emit(event, { position: this.position(), engine: this._engineName })
  }
}
