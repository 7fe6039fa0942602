import { clock } from '@/platform/clock'
import { POLLING_INTERVALS } from '../types'

interface Window {
  startMs: number
  endMs: number
}

/** Turns the sound down over one stretch of the beat, by position or by time, whichever is further. */
export class FadeOut {
  private stop: (() => void) | null = null

  constructor(
    private readonly getPositionMs: () => number,
    private readonly setVolume: (volume: number) => void,
  ) {}

  get isRunning(): boolean {
    return this.stop !== null
  }

  start({ startMs, endMs }: Window, onSilent: () => void): void {
    const startedAt = clock.now()
    this.stop = clock.every(POLLING_INTERVALS.fadeInterval, () => {
      const elapsed = Math.max(this.getPositionMs() - startMs, clock.now() - startedAt)
      const done = Math.min(1, Math.max(0, elapsed / (endMs - startMs)))
      this.setVolume(1 - done)
      if (done < 1) return
      this.stop?.()
      this.stop = null
      onSilent()
    })
  }

  /** Ends the fade and gives the volume back at once. */
  cancel(): void {
    if (!this.stop) return
    this.stop()
    this.stop = null
    this.setVolume(1)
  }
}
