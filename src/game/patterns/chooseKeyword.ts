import { Logger } from '@/core'
import { KeywordManager } from '@/words'
import { countAvailableRhymes, rhymingWith, type WordSource } from './listRhymes'

export const TAG = '[PatternBuilder]'
const MAX_ATTEMPTS = 10
/** Words of the last two groups or so. */
const JUST_SHOWN = 4

export interface KeywordWish extends WordSource {
  themes?: readonly string[]
  /** Keywords that this pattern has already. */
  taken: readonly string[]
  /** Words shown earlier, the oldest first. They come back only when the list has no others left. */
  excludeKeywords: readonly string[]
}

/** A keyword with at least so many rhymes; failing that, the one with the most. */
export async function chooseKeyword(
  group: string,
  requiredRhymes: number,
  wish: KeywordWish,
): Promise<string | undefined> {
  const tried: string[] = []
  let best: { word: string; rhymes: number } | undefined
  for (let attempt = 0; attempt < MAX_ATTEMPTS; attempt++) {
    const candidate = await drawCandidate(group, wish, tried)
    if (!candidate) break
    const rhymes = await countAvailableRhymes(candidate, wish, requiredRhymes)
    if (rhymes >= requiredRhymes) return candidate
    if (rhymes > (best?.rhymes ?? 0)) best = { word: candidate, rhymes }
    tried.push(candidate)
  }
  if (!best) Logger.warn(TAG, `No keyword found for group ${group}`)
  else {
    const data = { word: best.word, availableRhymes: best.rhymes, requiredRhymes }
    Logger.warn(TAG, `Using best-effort keyword for ${group}`, data)
  }
  return best?.word
}

export async function drawKeyword(
  { packId, themes }: Pick<KeywordWish, 'packId' | 'themes'>,
  excludeWords: readonly string[],
): Promise<string | undefined> {
  const { keywords } = await KeywordManager.getKeywords({
    count: 1,
    packId,
    themes,
    excludeWords,
    unique: true,
  })
  return keywords[0]?.word
}

/**
 * From a family that has not come yet; failing that, from another than the groups before it, which would look like
 * one with them. The oldest of those groups count least.
 */
async function drawCandidate(
  group: string,
  wish: KeywordWish,
  tried: readonly string[],
): Promise<string | undefined> {
  const { taken, excludeKeywords, packId } = wish
  const shown = [...excludeKeywords, ...taken]
  const unheard = await drawKeyword(wish, [...shown, ...tried, ...rhymingWith(shown, packId)])
  if (unheard) return unheard
  const before = shown.slice(-JUST_SHOWN - taken.length)
  for (let first = 0; first <= before.length; first++) {
    const unwanted = [...taken, ...tried, ...rhymingWith(before.slice(first), packId)]
    const unseen = await drawKeyword(wish, [...excludeKeywords, ...unwanted])
    if (unseen) return unseen
    const seen = await drawLongestUnseen(wish, unwanted)
    if (!seen) continue
    Logger.warn(TAG, `Word pool exhausted for group ${group}, resetting cross-rep exclusions`)
    return seen
  }
  const effort = excludeKeywords.length > 0 ? ' even after reset' : ''
  Logger.warn(TAG, `No keyword candidates left for group ${group}${effort}`)
  return undefined
}

/** Frees just as many of the oldest words as it takes to find one. */
async function drawLongestUnseen(
  wish: KeywordWish,
  unwanted: readonly string[],
): Promise<string | undefined> {
  const { excludeKeywords } = wish
  const drawFreeing = (count: number) => drawKeyword(wish, [...unwanted, ...excludeKeywords.slice(count)])
  let tooFew = 0
  let enough = excludeKeywords.length
  let word = enough > 0 ? await drawFreeing(enough) : undefined
  while (word && enough - tooFew > 1) {
    const middle = Math.floor((tooFew + enough) / 2)
    const older = await drawFreeing(middle)
    if (older) enough = middle
    else tooFew = middle
    word = older ?? word
  }
  return word
}
