import type { ViewProps } from 'react-native'

export interface Point {
  x: number
  y: number
}

export interface Gradient {
  colors: readonly string[]
  /** Where each colour stands, as a fraction of the way. Without them the colours are evenly spaced. */
  locations?: readonly number[]
  /** Fractions of the painted view, (0, 0) at its top left. */
  start: Point
  end: Point
}

export type LinearGradientProps = Gradient & ViewProps
