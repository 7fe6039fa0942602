/**
 * Lets only so much work run at once. Of what waits the latest comes first: somebody looks at it, while the rest
 * belongs to long scans.
 */
export function inTurns(atOnce: number) {
  const waiting: (() => void)[] = []
  let running = 0
  return async <Result>(work: () => Promise<Result>): Promise<Result> => {
    if (running === atOnce) await new Promise<void>(resolve => waiting.push(resolve))
    else running++
    try {
      return await work()
    } finally {
      const next = waiting.pop()
      if (next) next()
      else running--
    }
  }
}
