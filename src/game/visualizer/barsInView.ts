interface Range {
  startBar: number
  endBar: number
}

/** The bars from the current one on that have words. */
export function barsInView(currentBar: number | null, count: number, range: Range | null): number[] {
  if (currentBar === null || !range) return []
  const bars = Array.from({ length: count }, (_, index) => currentBar + index)
  return bars.filter(bar => bar >= range.startBar && bar <= range.endBar)
}
