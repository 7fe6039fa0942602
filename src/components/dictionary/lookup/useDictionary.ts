/*
 * Joins the search, the word being explored and the word popup into one object for a dictionary
 * view. Text flows from the search field through the debounce into `activeWord`, from which the
 * details, statistics, breakdown and prompt are all derived. A word picked in the popup takes a
 * shortcut past the debounce.
 */
import { useCallback, useState } from 'react'
import type { WordPopupState } from '@/components/words'
import type { Box } from '@/design'
import { ContentFilterManager, plainWord } from '@/words'
import type { DictionaryTab } from './sessionTab'
import { useRhymeSearch } from './useRhymeSearch'
import { useRhymeBreakdown, useWordInfo, useWordStats } from './useWordDetails'

/** Only these fetch definitions and the like. */
const INFO_TABS: ReadonlySet<DictionaryTab> = new Set(['stats', 'definition', 'related'])

export type Dictionary = ReturnType<typeof useDictionary>

/** What both designs' dictionaries know and do. */
export function useDictionary(tab: DictionaryTab, initialWord = '') {
  const search = useRhymeSearch(initialWord)
  const { debouncedSearch, isInitialized, results, setSearchText } = search
  const [activeWord, setActiveWord] = useState(() => plainWord(initialWord))
  const [settledText, setSettledText] = useState(debouncedSearch)
  // Adjusting state during the render lets React start over before anything is drawn, so new text
  // never appears with the old word. The comparison ends the loop, and it leaves a word chosen in
  // the popup alone until the text settles on something else.
  if (debouncedSearch !== settledText) {
    setSettledText(debouncedSearch)
    setActiveWord(plainWord(debouncedSearch))
  }

  const [state, setPopup] = useState<WordPopupState | null>(null)
  const openPopup = useCallback((word: string, anchor: Box) => setPopup({ word, anchor }), [])

  return {
    search,
    activeWord,
    info: useWordInfo(INFO_TABS.has(tab) ? activeWord : ''),
    stats: useWordStats(activeWord, isInitialized),
    breakdown: useRhymeBreakdown(activeWord, results, isInitialized),
    prompt: promptFor(activeWord, tab),
    openPopup,
    popup: {
      state,
      onDismiss: () => setPopup(null),
      onViewWord(word: string) {
        // The field's text settles only after the typing pause, so the active word is set here as
        // well to change the tabs at once.
        setSearchText(word)
        setActiveWord(plainWord(word))
        setPopup(null)
      },
    },
  }
}

/** What stands in place of a tab that has nothing to show of this word. */
function promptFor(word: string, tab: DictionaryTab): string | null {
  // Checked before the tab, so that a blocked word gets its message on the rhymes tab too.
  if (ContentFilterManager.isHardBlocked(word)) return "That word isn't available."
  if (tab === 'rhymes') return null
  if (ContentFilterManager.isSeedable(word)) return 'No dictionary info available for that word.'
  return word ? null : 'Search a word above to explore it.'
}
