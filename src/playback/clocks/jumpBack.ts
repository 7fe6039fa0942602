/** A seek is heard this much later, so the jump is made before the loop ends. */
const SEEK_HEARD_AFTER_MS = 90

/** Where a loop near its end goes on, without losing the beat; null while it is still on its way. */
export function jumpBack(positionMs: number, startMs: number, endMs: number): number | null {
  const late = positionMs - (endMs - SEEK_HEARD_AFTER_MS)
  return late < 0 ? null : startMs + (late % (endMs - startMs))
}
