/**
 * For records that are read again while an earlier reading is still under way: answers null where a later one has
 * already brought its own.
 */
export function newestReading() {
  let asked = 0
  let answered = 0
  return async <T>(reading: Promise<T>): Promise<T | null> => {
    const turn = ++asked
    const records = await reading
    if (turn < answered) return null
    answered = turn
    return records
  }
}
