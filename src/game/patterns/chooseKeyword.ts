import { Logger } from '@/core'
import { KeywordManager } from '@/words'
import { countAvailableRhymes, type WordSource } from './listRhymes'

const TAG = '[PatternBuilder]'
const MAX_ATTEMPTS = 10

export interface KeywordWish extends WordSource {
  themes?: readonly string[]
  /** Words that this pattern has already. */
  taken: readonly string[]
  /** Words that rhyme with those: a group of them would look like part of another. */
  rhyming: readonly string[]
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
    const candidate = await drawCandidate(group, { ...wish, taken: [...wish.taken, ...tried] })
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

async function drawCandidate(group: string, wish: KeywordWish): Promise<string | undefined> {
  const { taken, rhyming, excludeKeywords } = wish
  const shown = [...taken, ...excludeKeywords]
  const candidate = (await drawKeyword(wish, [...shown, ...rhyming])) ?? (await drawKeyword(wish, shown))
  if (candidate) return candidate
  if (excludeKeywords.length > 0) {
    Logger.warn(TAG, `Word pool exhausted for group ${group}, resetting cross-rep exclusions`)
    const again = await drawLongestUnseen(wish)
    if (again) return again
  }
  Logger.warn(TAG, `No keyword candidates left for group ${group}`)
  return undefined
}

/** Frees just as many of the oldest words as it takes to find one. */
async function drawLongestUnseen(wish: KeywordWish): Promise<string | undefined> {
  const { taken, excludeKeywords } = wish
  const drawFreeing = (count: number) => drawKeyword(wish, [...taken, ...excludeKeywords.slice(count)])
  let tooFew = 0
  let enough = 1
  let word = await drawFreeing(enough)
  while (!word && enough < excludeKeywords.length) {
    tooFew = enough
    enough = Math.min(2 * enough, excludeKeywords.length)
    word = await drawFreeing(enough)
  }
  while (word && enough - tooFew > 1) {
    const middle = Math.floor((tooFew + enough) / 2)
    const older = await drawFreeing(middle)
    if (older) enough = middle
    else tooFew = middle
    word = older ?? word
  }
  return word
}
