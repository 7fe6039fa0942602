import { within } from '@/core'
import { clock } from '@/platform/clock'
import { POLLING_INTERVALS } from '../types'

export interface FadeWindow {
  startMs: number
  endMs: number
}

/** Turns the sound down over one stretch of the beat, by position or by time, whichever is further. */
export class FadeOut {
  private stopTimer: (() => void) | null = null
  private isLowered = false

  constructor(
    private readonly getPositionMs: () => number,
    private readonly setVolume: (volume: number) => void,
  ) {}

  start({ startMs, endMs }: FadeWindow, onSilent: () => void): void {
    this.hold()
    this.isLowered = true
    const startedAt = clock.monotonicMs()
    this.stopTimer = clock.every(POLLING_INTERVALS.fadeInterval, () => {
      const elapsed = Math.max(this.getPositionMs() - startMs, clock.monotonicMs() - startedAt)
      const done = within(elapsed / (endMs - startMs), 0, 1)
      this.setVolume(1 - done)
      if (done < 1) return
      this.hold()
      onSilent()
    })
  }

  /** Goes no further, and no louder either: the next beat is about to load. */
  hold(): void {
    this.stopTimer?.()
    this.stopTimer = null
  }

  /** Gives the volume back at once. */
  cancel(): void {
    this.hold()
    if (!this.isLowered) return
    this.isLowered = false
    this.setVolume(1)
  }
}
