import type { Shape } from './shapes'

export interface DrawingProps {
  shapes: readonly Shape[]
  size: number
  color: string
}
