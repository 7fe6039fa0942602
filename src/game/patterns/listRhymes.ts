import {
  buildFamilyRhymePool,
  familyOf,
  getLastToken,
  hasDroppedG,
  inFull,
  listProviderOf,
  listWord,
  RhymeManager,
  soundsAlike,
} from '@/words'

/** Where the words of a game come from. */
export interface WordSource {
  packId?: string
  /** Rhymes from the dictionary are at least this common. */
  minRhymeZipf: number
}

/** What the dictionary is asked for where a game does not say it. */
export const MIN_RHYME_ZIPF = 3
/** Families of this size rhyme among themselves; smaller ones get help from the dictionary. */
const LARGE_FAMILY = 4

/** In lower case. */
interface EarlierWords {
  /** Those of the same group, which never come twice. */
  used: ReadonlySet<string>
  /** Those of the whole game, the longest unseen first. They come again only where there are no others. */
  shown: ReadonlySet<string>
}

/** A rhyme that is not used yet, from the word list's own family of the word or from the dictionary. */
export async function findHybridRhyme(
  keyword: string,
  source: WordSource,
  { used, shown }: EarlierWords,
): Promise<string | undefined> {
  const { members, favorites, hidden } = familyOf(keyword, source.packId)
  const unused = members.filter(word => !used.has(listWord(word)))
  const rhyming = unused.filter(word => !isEcho(word, used))
  const fromList = anyOf(rhyming, shown)
  if (fromList && members.length + 1 >= LARGE_FAMILY) return fromList
  const favorite = anyOf(
    rhyming.filter(word => favorites.includes(word)),
    shown,
  )
  if (favorite) return favorite
  const isSlang = hasDroppedG(keyword, members)
  // For words of other languages the dictionary only finds what is written alike.
  if (fromList && !isSlang && !RhymeManager.hasWord(getLastToken(keyword))) return fromList
  const pool = isSlang
    ? await poolOf([inFull(keyword)], source, [...used, ...[...wordsOf(source), ...hidden].map(inFull)])
    : await poolOf([keyword, ...members], source, [...used, ...hidden])
  const fromDictionary = anyOf(
    pool.filter(word => !isEcho(word, used)),
    shown,
  )
  if (fromList && fromDictionary) return Math.random() < 0.5 ? fromList : fromDictionary
  return fromList ?? fromDictionary ?? anyOf(unused, shown) ?? anyOf(pool, shown)
}

/** Another group may have "trippin'" already, or will: "tripping" would be the same word once more. */
const wordsOf = ({ packId = '' }: WordSource) =>
  listProviderOf(packId)
    ?.getPack(packId)
    ?.words.map(({ word }) => word) ?? []

const isEcho = (word: string, used: ReadonlySet<string>) =>
  Array.from(used).some(other => soundsAlike(word, other))

/** A new word; failing that, one from the half that was not seen for longer. */
function anyOf(words: readonly string[], shown: ReadonlySet<string>): string | undefined {
  const unseen = words.filter(word => !shown.has(listWord(word)))
  if (unseen.length > 0) return randomOf(unseen)
  const ages = [...shown]
  const age = (word: string) => ages.indexOf(listWord(word))
  const oldestFirst = [...words].sort((a, b) => age(a) - age(b))
  return randomOf(oldestFirst.slice(0, Math.ceil(words.length / 2)))
}

/** How many words rhyme with this one. Counting ends once there are enough. */
export async function countAvailableRhymes(
  word: string,
  source: WordSource,
  enough: number,
): Promise<number> {
  const { members, hidden } = familyOf(word, source.packId)
  const rhymes = new Set(members.map(listWord))
  if (rhymes.size < enough) {
    for (const rhyme of await poolOf([word, ...members], source, hidden)) rhymes.add(listWord(rhyme))
  }
  rhymes.delete(listWord(word))
  return rhymes.size
}

/** Whether a game could show a rhyme of this word. */
export const findsRhymes = async (word: string, packId: string) =>
  (await countAvailableRhymes(word, { packId, minRhymeZipf: MIN_RHYME_ZIPF }, 1)) > 0

/** All words of the families that these words belong to in their list. */
export function rhymingWith(words: readonly string[], packId?: string): string[] {
  return (packId && listProviderOf(packId)?.getFamiliesOf(words, packId)) || []
}

async function poolOf(
  familyWords: readonly string[],
  source: WordSource,
  excludeWords: readonly string[],
): Promise<string[]> {
  const { matches } = await buildFamilyRhymePool({
    familyWords,
    minZipf: source.minRhymeZipf,
    excludeWords,
  })
  return matches.map(({ word }) => word)
}

const randomOf = (words: readonly string[]) => words[Math.floor(Math.random() * words.length)]
