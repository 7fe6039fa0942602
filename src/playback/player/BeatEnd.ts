import { Logger, messageOf, PreferencesManager } from '@/core'
import { clock } from '@/platform/clock'
import type { PlaybackUpdate } from '../types'
import { FadeOut, type FadeWindow } from './FadeOut'
import type { Playback } from './types'

export const TAG = '[BeatPlayerOrchestrator]'
/** The position is reported twice a second: nothing later than this before the end would be seen in time. */
const END_MARGIN_MS = 500
/** A file that has stopped by itself may report a position just short of its length. */
const STOPPED_MARGIN_MS = 50
const FADE_LEAD_MS = 100
const ADVANCE_DELAY_MS = 100

interface Conditions {
  fade: FadeWindow | null
  /** False just after a load, when the position may still be that of the beat before. */
  isSettled: boolean
}

/** Notices that a beat is over, at its chosen length or at the end of its sound, and then moves on once. */
export class BeatEnd {
  private readonly fadeOut: FadeOut
  /** Where the end began that is under way. Whoever goes back behind it plays on. */
  private fromMs: number | null = null
  private isMovingOn = false
  private wasPlaying = false

  constructor(
    playback: Playback,
    private readonly moveOn: () => Promise<void>,
  ) {
    this.fadeOut = new FadeOut(playback.getPositionMs, volume => void playback.setVolume(volume))
  }

  /** Without conditions the beat is left alone: in a game, or while another one loads. */
  watch({ state, positionMs, durationMs }: PlaybackUpdate, conditions: Conditions | null): void {
    const isPlaying = state === 'PLAYING'
    const isResting = state === 'PAUSED' || state === 'STOPPED'
    const hasRunOut = this.wasPlaying && state === 'PAUSED' && durationMs - positionMs < STOPPED_MARGIN_MS
    if (isPlaying || isResting) this.wasPlaying = isPlaying
    if (!durationMs || !conditions || this.isMovingOn) return

    const { fade, isSettled } = conditions
    const isFading = fade !== null && positionMs >= fade.startMs - FADE_LEAD_MS
    if (hasRunOut) {
      void this.finish()
    } else if (!isFading && (isResting || positionMs < (this.fromMs ?? 0))) {
      this.cancel()
    } else if (isResting) {
      this.leave() // it goes on as quiet as it is
    } else if (!isPlaying || !isSettled || this.fromMs !== null) {
      return
    } else if (isFading) {
      this.fromMs = fade.startMs - FADE_LEAD_MS
      this.fadeOut.start(fade, () => this.finishSoon(' after fade'))
    } else if (durationMs - positionMs < END_MARGIN_MS) {
      this.fromMs = durationMs - END_MARGIN_MS
      this.finishSoon()
    }
  }

  /** The player pauses: however near its end, the beat has not stopped by itself. */
  rest(): void {
    this.wasPlaying = false
  }

  /** Another beat is about to load: this one ends without a further step, as quiet as it is. */
  leave(): void {
    this.fadeOut.hold()
    this.fromMs = null
  }

  /** The beat plays on at full volume. */
  cancel(): void {
    this.fadeOut.cancel()
    this.fromMs = null
  }

  private finishSoon(how = '') {
    const { fromMs } = this
    clock.after(ADVANCE_DELAY_MS, () => {
      if (this.fromMs !== null && this.fromMs === fromMs) void this.finish(how)
    })
  }

  private async finish(how = '') {
    if (this.isMovingOn) return
    this.isMovingOn = true
    try {
      await this.moveOn()
    } catch (error) {
      const stays = PreferencesManager.preferences.playback.autoplay === false
      const what = stays ? 'Error resetting/pausing' : 'Error advancing to next track'
      Logger.error(TAG, what + how, { error: messageOf(error) })
    } finally {
      this.isMovingOn = false
      this.cancel()
    }
  }
}
