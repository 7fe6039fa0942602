interface Place {
  frameHeight: number
  topInset: number
  topBarHeight: number
  /** By how much the rows stand higher than usual. */
  rise?: number
  layout: { barHeight?: number; barMargin?: number; topBuffer: number }
}

/** The height that the top bar leaves free above the ball. The grid's middle row usually stands in the middle. */
export function logoBand({ frameHeight, topInset, topBarHeight, rise = 0, layout }: Place): number {
  const barHeight = layout.barHeight || 54
  const barMargin = layout.barMargin || 2
  const free = frameHeight / 2 - 2.5 * barHeight - 3 * barMargin - layout.topBuffer - topInset
  return Math.max(0, free - topBarHeight - rise)
}
