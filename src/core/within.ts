/** The number nearest to `value` between the two limits. */
export const within = (value: number, least: number, most: number): number =>
  Math.max(least, Math.min(value, most))
