/**
 * For records that are read again while an earlier reading is still under way, or that have changed meanwhile: answers
 * null where a later reading has already brought its own.
 */
export function newestReading() {
  let asked = 0
  let answered = 0
  return {
    async unlessOutdated<T>(reading: Promise<T>): Promise<T | null> {
      const turn = ++asked
      const records = await reading
      if (turn < answered) return null
      answered = turn
      return records
    },
    /** The records are known by now: what is still being read may be older. */
    outdate() {
      answered = ++asked
    },
  }
}
