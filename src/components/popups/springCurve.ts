import type { Curve } from '@/design'

/** How a weight of 1 on a spring comes to rest within a time; it may swing past its aim before. */
export function springCurve(stiffness: number, damping: number, durationMs: number): Curve {
  const decay = damping / 2
  const swing = Math.sqrt(stiffness - decay ** 2)
  return progress => {
    const seconds = (progress * durationMs) / 1000
    const rest = Math.cos(swing * seconds) + (decay / swing) * Math.sin(swing * seconds)
    return 1 - Math.exp(-decay * seconds) * rest
  }
}
