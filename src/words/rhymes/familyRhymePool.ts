import { plainWord } from '../plainWord'
import { RhymeManager } from './RhymeManager'
import type { RhymeMatch } from './types'

export const POOL_MAX = 32
/** Rarer words are not suggested for a word list. */
export const BASELINE_ZIPF_FLOOR = 3
const COMMON_ZIPF = 4
const UNCOMMON_ZIPF = 3
const MATCHES_PER_MEMBER = 50

export interface PoolMatch extends RhymeMatch {
  zipf?: number
}

export interface FamilyRhymePool {
  matches: PoolMatch[]
  /** How many family members were looked up before there were enough rhymes. */
  walkedMemberCount: number
}

interface FamilyRhymePoolOptions {
  familyWords: readonly string[]
  /** The member whose rhymes count most: it is looked up first. */
  anchorIndex?: number
  minZipf?: number
  excludeWords?: readonly string[]
  poolMax?: number
  excludeProperNouns?: boolean
  /** Awaited after each member, so that a large family does not hold up the screen. */
  rest?: () => Promise<void>
}

/** Common rhymes of a whole family of words, perfect ones before near ones. */
export async function buildFamilyRhymePool(options: FamilyRhymePoolOptions): Promise<FamilyRhymePool> {
  const { familyWords, anchorIndex = 0, minZipf, excludeWords = [] } = options
  const { poolMax = POOL_MAX, excludeProperNouns = true } = options
  const excluded = new Set([...familyWords, ...excludeWords].map(plainWord))
  const perfect = new Map<string, PoolMatch>()
  const near = new Map<string, PoolMatch>()
  const members = [familyWords[anchorIndex], ...familyWords.filter((_, i) => i !== anchorIndex)].filter(
    Boolean,
  )
  let walkedMemberCount = 0
  for (const member of members as string[]) {
    walkedMemberCount++
    for (const match of await rhymesOf(member, minZipf)) {
      const word = plainWord(match.word)
      if (excluded.has(word) || perfect.has(word)) continue
      if (excludeProperNouns && isProperNoun(word)) continue
      const entry = { ...match, zipf: RhymeManager.getZipf(match.word) }
      if (match.type === 'perfect') {
        perfect.set(word, entry)
        near.delete(word)
      } else if (!near.has(word)) near.set(word, entry)
    }
    if (perfect.size >= poolMax) break
    await options.rest?.()
  }
  const matches = [...mostCommonFirst(perfect), ...mostCommonFirst(near)].slice(0, poolMax)
  return { matches, walkedMemberCount }
}

export function getCommonalityBucket(zipf: number | undefined): 'common' | 'uncommon' | 'rare' {
  if (zipf === undefined || !(zipf >= UNCOMMON_ZIPF)) return 'rare'
  return zipf >= COMMON_ZIPF ? 'common' : 'uncommon'
}

/** Names are no rhymes for a game. */
export function isProperNoun(word: string): boolean {
  return RhymeManager.isProperNoun(word)
}

async function rhymesOf(word: string, minZipf?: number): Promise<readonly RhymeMatch[]> {
  const query = { word, types: ['perfect', 'near'], limit: MATCHES_PER_MEMBER } as const
  const { matches } = await RhymeManager.findRhymes(minZipf === undefined ? query : { ...query, minZipf })
  return matches
}

function mostCommonFirst(matches: ReadonlyMap<string, PoolMatch>): PoolMatch[] {
  return [...matches.values()].sort((a, b) => (b.zipf ?? -1) - (a.zipf ?? -1))
}
