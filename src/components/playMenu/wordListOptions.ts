import {
  getCurrentViewer,
  inAlphabet,
  isNewRelease,
  isProtectedListId,
  isVisibleToViewer,
  PREVIEW_LIST_ID,
} from '@/core'
import { getEffectiveDesignVersion } from '@/design'
import { KeywordManager, type PackSummary, type WordPackSummary } from '@/words'

/** A word list as the player chooses it. */
export interface WordListOption extends Partial<WordPackSummary> {
  id: string
  name: string
  description: string
  difficultyLevel: number
  isNew: boolean
}

interface Input {
  packs: readonly (PackSummary & Partial<WordPackSummary>)[]
  /** The player's own lists in place of the app's. */
  customListsMode: boolean
}

const optionOf = ({ id, name, description, difficultyLevel }: Input['packs'][number], isNew: boolean) => ({
  id,
  name,
  description: description || '',
  difficultyLevel: difficultyLevel || 0,
  isNew,
})

const ownLists = (packs: Input['packs']): WordListOption[] =>
  packs
    .filter(pack => pack.isLocal)
    .sort((a, b) => inAlphabet(a.name || '', b.name || ''))
    .map(pack => optionOf(pack, false))

/** New lists first, then those that every player has, then the rest; each group by name. */
const groupOf = ({ isNew, id }: WordListOption) =>
  isNew ? 0 : isProtectedListId(id) && id !== PREVIEW_LIST_ID ? 1 : 2

export function buildWordListOptions({ packs, customListsMode }: Input): WordListOption[] {
  if (customListsMode) return ownLists(packs)
  const viewer = getCurrentViewer()
  return packs
    .filter(pack => pack.isFirebase && pack.wordCount !== 0 && isVisibleToViewer(pack, viewer))
    .map(pack => ({ ...pack, ...optionOf(pack, isNewRelease(pack.releaseDate)) }))
    .sort(
      (a, b) =>
        groupOf(a) - groupOf(b) || inAlphabet((a.name || '').toLowerCase(), (b.name || '').toLowerCase()),
    )
}

export const readWordListOptions = (customListsMode: boolean) =>
  buildWordListOptions({ packs: KeywordManager.getAvailablePacks(), customListsMode })

/**
 * The lists that a game can be played with. The second design has no switch between the player's own and the app's:
 * it offers both.
 */
export function readGameWordLists(customListsMode: boolean): WordListOption[] {
  const hasSwitch = getEffectiveDesignVersion() !== 'v2'
  if (hasSwitch) return readWordListOptions(customListsMode)
  return [...readWordListOptions(true), ...readWordListOptions(false)]
}
