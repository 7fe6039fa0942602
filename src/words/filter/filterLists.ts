/*
 * Turns the bundled English word files into lookups: a set of words for each category, a map back
 * from a word to its category, and a map from words to their phonemes. The map back is built from
 * the sets, so both agree. All of it is built once, when the module is loaded.
 */
import banned from '../../../data/contentFilters/en/banned.json'
import profanity from '../../../data/contentFilters/en/profanity.json'
import profanityStrong from '../../../data/contentFilters/en/profanityStrong.json'
import seedPhonemes from '../../../data/contentFilters/en/seed-phonemes.json'
import sexual from '../../../data/contentFilters/en/sexual.json'
import singleLetters from '../../../data/contentFilters/en/singleLetters.json'
import toilet from '../../../data/contentFilters/en/toilet.json'

export type FilterCategory =
  'banned' | 'profanityStrong' | 'sexual' | 'profanity' | 'toilet' | 'singleLetters'

/**
 * The Record type makes the compiler ask for a list here as soon as a category is added to the
 * union above.
 */
export const FILTER_LISTS: Record<FilterCategory, ReadonlySet<string>> = {
  banned: new Set(banned),
  profanityStrong: new Set(profanityStrong),
  sexual: new Set(sexual),
  profanity: new Set(profanity),
  toilet: new Set(toilet),
  singleLetters: new Set(singleLetters),
}

/** No word is in two lists. */
export const CATEGORY_OF: ReadonlyMap<string, FilterCategory> = new Map(
  Object.entries(FILTER_LISTS).flatMap(([category, words]) =>
    Array.from(words, word => [word, category as FilterCategory] as const),
  ),
)

/** How restricted words sound that the pronunciation dictionary leaves out, so that they can be rhymed on. */
export const SEED_PHONEMES: ReadonlyMap<string, readonly string[]> = new Map(Object.entries(seedPhonemes))
