/**
 * Clamps a number to optional bounds; if they cross, `max` wins.
 */
export interface Limits {
  min?: number
  max?: number
}

export const within = (value: number, { min = -Infinity, max = Infinity }: Limits) =>
  Math.min(Math.max(value, min), max)
