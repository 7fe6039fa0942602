// What keeps the thread of a page busy.

/**
 * The page's tasks during the work, each with the processor's time that it took, and the marks that the page has set
 * itself. Times are in ms.
 */
export async function tasksOf(page, work) {
  const browser = page.context().browser()
  await browser.startTracing(page, {
    categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'],
  })
  await work()
  const { traceEvents } = JSON.parse(await browser.stopTracing())
  const main = traceEvents.find(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain')
  const own = traceEvents.filter(({ pid, tid }) => pid === main.pid && tid === main.tid)
  return {
    tasks: own
      .filter(({ name, tdur }) => name === 'RunTask' && tdur !== undefined) // the last one goes on
      .map(({ ts, dur, tdur }) => ({ at: ts / 1000, until: (ts + dur) / 1000, ms: tdur / 1000 })),
    marks: own
      .filter(({ cat }) => cat === 'blink.user_timing')
      .map(({ name, ts }) => ({ name, at: ts / 1000 }))
      .sort((one, other) => one.at - other.at),
  }
}
