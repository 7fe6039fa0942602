import { Logger } from '@/core'
import { KeywordManager } from '@/words'
import { countAvailableRhymes, type WordSource } from './listRhymes'

const TAG = '[PatternBuilder]'
const MAX_ATTEMPTS = 10

export interface KeywordWish extends WordSource {
  themes?: readonly string[]
  /** Words that this pattern has already. */
  taken: readonly string[]
  /** Words shown earlier. They come back only when the list has no others left. */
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
  const { taken, excludeKeywords } = wish
  const candidate = await drawKeyword(wish, [...taken, ...excludeKeywords])
  if (candidate) return candidate
  if (excludeKeywords.length > 0) {
    Logger.warn(TAG, `Word pool exhausted for group ${group}, resetting cross-rep exclusions`)
    const again = await drawKeyword(wish, taken)
    if (again) return again
  }
  Logger.warn(TAG, `No keyword candidates left for group ${group}`)
  return undefined
}
