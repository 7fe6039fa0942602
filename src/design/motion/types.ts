import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

/** How a moving view stands. What a pose leaves out stays as it is. */
export interface Pose {
  opacity?: number
  x?: number
  y?: number
  scale?: number
  /** Of the height alone, on top of the scale. */
  stretch?: number
  /** Degrees, clockwise. */
  turn?: number
}

export type Curve = (progress: number) => number

/** Moves a view without the logic thread. A new movement starts where the last one was cut short. */
export interface Motion {
  /** Jumps there. */
  set(pose: Pose): void
  /** Answers false when something else cut the movement short. Without a curve it eases in and out. */
  to(pose: Pose, durationMs: number, curve?: Curve): Promise<boolean>
  /** Stays as it is for a while; cut short like a movement. */
  hold(durationMs: number): Promise<boolean>
  stop(): void
}

export interface MovingProps extends ViewProps {
  by: Motion
  children?: ReactNode
}
