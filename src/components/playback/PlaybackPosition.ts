import { Store } from '@/core'

interface Position {
  positionMs: number
  durationMs: number
}

const STEP_MS = 500

/** The position in steps of half a second, for whoever shows it moving. */
class Steps extends Store<Position> {
  constructor() {
    super('[PlaybackPosition]', { positionMs: 0, durationMs: 0 })
  }

  set(next: Position): void {
    const isSameStep = Math.floor(next.positionMs / STEP_MS) === Math.floor(this.state.positionMs / STEP_MS)
    if (!isSameStep || next.durationMs !== this.state.durationMs) this.change(next)
  }
}

export const PlaybackPosition = new Steps()
