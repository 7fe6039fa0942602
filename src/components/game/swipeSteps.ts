const PX_PER_STEP = 30
const BEATS_PER_STEP = 4

/** How far a drag may seek, in beats. Without bounds it may go anywhere. */
export interface SeekBounds {
  maxForward?: number
  maxBackward?: number
}

/** Turns the way of one finger into seeks of whole bars. Up is forward. */
export class SwipeSteps {
  private applied = 0
  /** Refused by the bounds: turning back seeks back at once. */
  private blocked = 0

  constructor(private readonly bounds: SeekBounds | null) {}

  /** Answers by how many beats to seek now. */
  moveTo(translationY: number): number {
    const wanted = Math.floor(translationY / -PX_PER_STEP + 0.5)
    const step = wanted - this.blocked - this.applied
    const allowed = this.limit(step)
    this.blocked += step - allowed
    this.applied += allowed
    return allowed * BEATS_PER_STEP
  }

  private limit(step: number): number {
    const { maxForward = Infinity, maxBackward = Infinity } = this.bounds ?? {}
    const used = this.applied * BEATS_PER_STEP
    const roomIn = (beats: number) => Math.max(0, Math.floor(beats / BEATS_PER_STEP))
    return step > 0 ? Math.min(step, roomIn(maxForward - used)) : Math.max(step, -roomIn(maxBackward + used))
  }
}
