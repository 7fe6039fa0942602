import { typing } from '@/components/editor'
import { Store } from '@/core'
import { clock, shortSteps } from '@/platform/clock'
import { BASELINE_ZIPF_FLOOR, buildFamilyRhymePool, type PoolMatch } from '@/words'
import { type Family, hasText } from './families'

/** After the last change to a list, until its families are looked up again. */
const PAUSE_MS = 600
/** Between the short steps of a long look-up: a list that has just opened draws its words meanwhile. */
const REST_MS = 16
/** A long look-up tells of what it has found in such steps. */
const TELL_MS = 250

interface Found {
  matches: readonly PoolMatch[]
  /** It had words, and nothing rhymes with them. */
  inVain: boolean
}

/** Finds rhymes for the families of a list, one family after another. */
export class FamilyRhymes extends Store<ReadonlyMap<number, Found>> {
  /** What each family was when it was last looked up, or put into the queue. */
  private readonly looks = new Map<number, string>()
  private queue: Family[] = []
  private isWorking = false
  private stopPause = () => {}

  constructor() {
    super('[FamilyRhymes]', new Map())
  }

  /** To be told of every change to the list. New families are looked up at once, changed ones after a pause. */
  follow(families: readonly Family[]): void {
    this.queue.push(...families.filter(({ familyId }) => !this.looks.has(familyId)).map(this.noteLook))
    this.stopPause()
    this.stopPause = clock.after(PAUSE_MS, () => {
      const changed = families.filter(family => this.looks.get(family.familyId) !== lookOf(family))
      this.queue.unshift(...changed.map(this.noteLook))
      void this.work()
    })
    void this.work()
  }

  dispose(): void {
    this.stopPause()
    this.queue = []
  }

  private noteLook = (family: Family) => {
    this.looks.set(family.familyId, lookOf(family))
    return family
  }

  private async work(): Promise<void> {
    if (this.isWorking) return
    this.isWorking = true
    const step = shortSteps(REST_MS)
    const rest = async () => {
      await step()
      while (typing.isGoingOn()) await clock.sleep(REST_MS)
    }
    await clock.sleep(0) // the list is drawn first
    let found = new Map(this.state)
    let toldAt = clock.monotonicMs()
    for (let family = this.queue.shift(); family; family = this.queue.shift()) {
      const { familyId } = family
      const look = lookOf(family)
      const isNewest = () => this.looks.get(familyId) === look
      const matches = isNewest() && (await rhymesOf(family, rest))
      if (matches && isNewest()) {
        const inVain = matches.length === 0 && family.words.some(hasText)
        found.set(familyId, { matches, inVain })
      }
      if (this.queue.length === 0 || clock.monotonicMs() - toldAt > TELL_MS) {
        this.setState(found)
        found = new Map(found)
        toldAt = clock.monotonicMs()
      }
      await rest()
    }
    this.isWorking = false
  }
}

/** Whether the family was last looked up in vain. What is typed since counts once it has been looked up. */
export const isRhymeless = (family: Family, found: Found | undefined) =>
  Boolean(found?.inVain) && family.words.some(hasText)

const lookOf = ({ words }: Family) =>
  words
    .filter(hasText)
    .map(({ word, role }) => `${word.trim().toLowerCase()}::${role}`)
    .join('|')

async function rhymesOf({ words }: Family, rest: () => Promise<void>): Promise<readonly PoolMatch[]> {
  const texts = (isHidden: boolean) =>
    words
      .filter(entry => hasText(entry) && (entry.role === 'hidden') === isHidden)
      .map(({ word }) => word.trim())
  const familyWords = texts(false)
  if (familyWords.length === 0) return []
  const options = { familyWords, excludeWords: texts(true), minZipf: BASELINE_ZIPF_FLOOR, rest }
  return (await buildFamilyRhymePool(options)).matches
}
