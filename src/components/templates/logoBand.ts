interface Place {
  frameHeight: number
  topInset: number
  topBarHeight: number
  layout: { barHeight?: number; barMargin?: number; topBuffer: number }
}

/** The height that the top bar leaves free above the grid, whose middle row stands in the middle of the screen. */
export function logoBand({ frameHeight, topInset, topBarHeight, layout }: Place): number {
  const barHeight = layout.barHeight || 54
  const barMargin = layout.barMargin || 2
  const free = frameHeight / 2 - 2.5 * barHeight - 3 * barMargin - layout.topBuffer - topInset
  return Math.max(0, free - topBarHeight)
}
