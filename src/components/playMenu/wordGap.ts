import { counted } from '@/core'
import { type FillMode, findsRhymes, type GamePattern, showsRhymes } from '@/game'
import { ContentFilterManager, KeywordManager, LocalWordListStore, listWord } from '@/words'
import type { GameSetup } from './gameSetup'

/** Why some words of the next game would be question marks. */
export interface WordGap {
  text: string
  /** What the player can do about it, beside another choice of words. */
  way: 'turn-words-off' | 'open-filter' | 'open-lists' | null
  /** There is not a single word to rap on. */
  isWhole: boolean
}

/** So many keywords of a long list are enough to tell what is wrong with it. */
const MOST_LOOKED_AT = 30
const MOST_NAMED = 3

/** Looks at the words that were found for these choices. */
export async function findWordGap(pattern: GamePattern, setup: GameSetup): Promise<WordGap | null> {
  const { packId, fillMode } = setup
  if (!packId || fillMode === 'blank') return null
  const groups = new Set(pattern.template?.slots.flatMap(({ rhymeGroup }) => rhymeGroup ?? []))
  const found = Object.keys(pattern.groupWords).length
  if (found >= groups.size) return null
  return { ...(await findCause(packId, fillMode, found, groups.size)), isWhole: found === 0 }
}

async function findCause(
  packId: string,
  fillMode: FillMode,
  found: number,
  needed: number,
): Promise<Pick<WordGap, 'text' | 'way'>> {
  const pack = KeywordManager.getAvailablePacks().find(({ id }) => id === packId)
  if (!pack) return { text: 'The words have not arrived yet. Tap to play without.', way: 'turn-words-off' }
  const name = `“${pack.name}”`
  const tooFew = `${name} has too few words for this scheme.`
  const own = ownKeywords(packId)
  if (!own) return { text: tooFew, way: null }

  const seen = own.filter(word => !ContentFilterManager.isHidden(word))
  const hidden = own.length - seen.length
  if (hidden > 0 && found + hidden >= needed) {
    const what = seen.length === 0 ? 'all keywords' : `${hidden} of ${counted(own.length, 'keyword')}`
    return { text: `Your content filter hides ${what} of ${name}. Tap to change it.`, way: 'open-filter' }
  }
  if (own.length < needed) {
    const few = own.length === 0 ? 'no keywords' : `only ${counted(own.length, 'keyword')}`
    return {
      text: `${name} has ${few}, and this scheme needs ${needed}. Tap to add some.`,
      way: 'open-lists',
    }
  }
  const lonely = showsRhymes(fillMode) ? await withoutRhymes(seen, packId) : []
  const text = lonely.length > 0 ? `Nothing rhymes with ${named(lonely)}. Tap to add rhymes.` : tooFew
  return { text, way: 'open-lists' }
}

/** Each once; none for a list that is not the player's own. */
function ownKeywords(packId: string): string[] | undefined {
  const keywords = LocalWordListStore.getById(packId)?.words.filter(
    ({ word, rhymeRole = 'keyword' }) => rhymeRole === 'keyword' && !ContentFilterManager.isRestricted(word),
  )
  return keywords && [...new Map(keywords.map(({ word }) => [listWord(word), word.trim()])).values()]
}

async function withoutRhymes(words: readonly string[], packId: string): Promise<string[]> {
  const lonely: string[] = []
  for (const word of words.slice(0, MOST_LOOKED_AT)) if (!(await findsRhymes(word, packId))) lonely.push(word)
  return lonely
}

function named(words: readonly string[]): string {
  const quoted = words.slice(0, MOST_NAMED).map(word => `“${word}”`)
  const last = words.length > MOST_NAMED ? 'others' : quoted.pop()
  return quoted.length > 0 ? `${quoted.join(', ')} and ${last}` : `${last}`
}
