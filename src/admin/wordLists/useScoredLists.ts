import { startTransition, useEffect, useState } from 'react'
import { shortSteps } from '@/platform/clock'
import { cloudLists, type WordPackSummary } from '@/words'

/** The first rows get their scores before the others. */
const FIRST = 40
const AT_ONCE = 500
/** People search the table meanwhile. */
const rest = shortSteps(12)

const withScores = (lists: readonly WordPackSummary[]) => {
  const scored = new Map(
    cloudLists()
      ?.getAvailablePacks()
      .map(pack => [pack.id, pack]),
  )
  return lists.map(list => scored.get(list.id) ?? list)
}

/** The lists as the console has loaded them; their scores arrive in the background. */
export function useScoredLists(lists: readonly WordPackSummary[]): readonly WordPackSummary[] {
  const [scored, setScored] = useState({ of: lists, rows: lists })
  useEffect(() => {
    let isOutdated = false
    void (async () => {
      for (let start = 0; start < lists.length && !isOutdated; start += start ? AT_ONCE : FIRST) {
        const part = lists.slice(start, start + (start ? AT_ONCE : FIRST))
        if (part.every(({ complexity }) => complexity)) continue
        await cloudLists()?.scoreLists(
          part.map(({ id }) => id),
          start ? rest : undefined,
        )
        if (!isOutdated) startTransition(() => setScored({ of: lists, rows: withScores(lists) }))
      }
    })()
    return () => {
      isOutdated = true
    }
  }, [lists])
  return scored.of === lists ? scored.rows : lists
}
