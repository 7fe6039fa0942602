import { CloudRefusal } from '@/core'
import { pageExit } from '@/platform/pageExit'
import type { AuditResourceType } from './resourceTypes'

interface Outcome<Item> {
  done: number
  refused: { item: Item; error: CloudRefusal }[]
  /** Nobody answered: these are for the next attempt, from the first that got no answer. */
  left: readonly Item[]
}

/** What each run changes. */
const running = new Set<readonly AuditResourceType[]>()

/** Whether long work is going to write more of it. */
export const isBeingChanged = (type: AuditResourceType) => [...running].some(types => types.includes(type))

/** Long work, one record after another. Closing the window asks first while it runs. */
export async function runThrough<Item>(
  types: readonly AuditResourceType[],
  items: readonly Item[],
  work: (item: Item) => Promise<unknown>,
  onProgress?: (done: number, total: number) => void,
): Promise<Outcome<Item>> {
  const stopGuarding = pageExit.guard(() => true)
  const refused: Outcome<Item>['refused'] = []
  let place = 0
  running.add(types)
  try {
    for (const item of items) {
      onProgress?.(place, items.length)
      try {
        await work(item)
      } catch (error) {
        if (!(error instanceof CloudRefusal)) break
        refused.push({ item, error })
      }
      place++
    }
  } finally {
    running.delete(types)
    stopGuarding()
  }
  return { done: place - refused.length, refused, left: items.slice(place) }
}

/** For whoever started it; nothing when all had their turn. */
export const leftText = ({ left }: Pick<Outcome<unknown>, 'left'>) =>
  left.length > 0
    ? `${left.length} ${left.length === 1 ? 'is' : 'are'} left, because the content cannot be reached. Start again to go on with ${left.length === 1 ? 'it' : 'them'}.`
    : ''
