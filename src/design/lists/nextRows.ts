/** From `first` up to, but without, `end`. */
export interface Rows {
  first: number
  end: number
}

/** Drawn above and below what is in sight. */
const MARGIN = 12
/** More in one frame would be seen as a hitch; a fast flick passes one or two. */
const STEP = 2

/** Which rows the next frame draws: all that are in sight, and a few more towards the margins. */
export function nextRows(drawn: Rows, inSight: Rows, count: number): Rows {
  const first = Math.max(0, inSight.first - MARGIN)
  const end = Math.min(count, inSight.end + MARGIN)
  const isFarAway = drawn.end <= inSight.first || drawn.first >= inSight.end
  const from = isFarAway ? inSight : drawn
  return {
    first: Math.min(inSight.first, Math.max(first, from.first - STEP)),
    end: Math.max(inSight.end, Math.min(end, from.end + STEP)),
  }
}
