import { PreferencesManager } from '@/core'
import { clock } from '@/platform/clock'
import { haptics } from '@/platform/haptics'

const SLOWEST_MS = 200
const FASTEST_MS = 50

const isEnabled = () => PreferencesManager.preferences.playback.hapticsEnabled !== false

function strengthOf(intensity: number) {
  if (intensity < 0.45) return 'light'
  return intensity < 0.8 ? 'medium' : 'heavy'
}

/** Impacts that grow harder and faster. Returns the function that ends them. */
export function startRumble(durationMs: number): () => void {
  const startedAt = clock.monotonicMs()
  let cancel = () => {}
  const beat = () => {
    const intensity = Math.min(1, (clock.monotonicMs() - startedAt) / durationMs)
    if (isEnabled()) haptics.impact(strengthOf(intensity))
    if (intensity < 1) cancel = clock.after(SLOWEST_MS - (SLOWEST_MS - FASTEST_MS) * intensity, beat)
  }
  beat()
  return () => cancel()
}

export function successHaptic(): void {
  if (isEnabled()) haptics.success()
}
