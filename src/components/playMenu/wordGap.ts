import { counted } from '@/core'
import type { GamePattern } from '@/game'
import { ContentFilterManager, KeywordManager, LocalWordListStore } from '@/words'
import type { GameSetup } from './gameSetup'

/** Why some words of the next game would be question marks. */
export interface WordGap {
  text: string
  /** What the player can do about it, beside another choice of words. */
  way: 'turn-words-off' | 'open-filter' | 'open-lists' | null
  /** There is not a single word to rap on. */
  isWhole: boolean
}

/** Looks at the words that were found for these choices. */
export function findWordGap(pattern: GamePattern, { packId, fillMode }: GameSetup): WordGap | null {
  if (!packId || fillMode === 'blank') return null
  const groups = new Set(pattern.template?.slots.flatMap(({ rhymeGroup }) => rhymeGroup ?? []))
  const found = Object.keys(pattern.groupWords).length
  if (found >= groups.size) return null

  const isWhole = found === 0
  const pack = KeywordManager.getAvailablePacks().find(({ id }) => id === packId)
  if (!pack)
    return { text: 'The words have not arrived yet. Tap to play without.', way: 'turn-words-off', isWhole }
  const name = `“${pack.name}”`
  const own = LocalWordListStore.getById(packId)?.words.filter(
    ({ word, rhymeRole = 'keyword' }) => rhymeRole === 'keyword' && !ContentFilterManager.isRestricted(word),
  )
  if (!own) return { text: `${name} has too few words for this scheme.`, way: null, isWhole }

  const hidden = own.filter(({ word }) => ContentFilterManager.isHidden(word)).length
  if (hidden > 0) {
    const all = hidden === own.length
    const what = all ? 'all keywords' : `${hidden} of ${counted(own.length, 'keyword')}`
    return {
      text: `Your content filter hides ${what} of ${name}. Tap to change it.`,
      way: 'open-filter',
      isWhole,
    }
  }
  const isShort = own.length < groups.size
  const text = isShort
    ? `${name} has ${own.length === 0 ? 'no keywords' : `only ${counted(own.length, 'keyword')}`}, and this scheme needs ${groups.size}.`
    : `Nothing rhymes with the keywords of ${name}.`
  return { text: `${text} Tap to add some.`, way: 'open-lists', isWhole }
}
