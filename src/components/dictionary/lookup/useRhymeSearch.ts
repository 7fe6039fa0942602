import { startTransition, useEffect, useReducer, useState } from 'react'
import { Logger } from '@/core'
import { ContentFilterManager, RhymeManager, type RhymeMatch } from '@/words'
import { DEFAULT_FILTERS, inOrder, queryOf } from './searchFilters'
import { useDebounce } from './useDebounce'
import { useRhymeEngine } from './useRhymeEngine'

const TYPING_PAUSE_MS = 300

interface Answer {
  /** What was searched for, as it was typed. */
  text: string
  results: readonly RhymeMatch[]
  /** Another one for every new list of results, which is then shown from its start. */
  number: number
  isLoading: boolean
  hasFailed: boolean
}

const NOTHING: Answer = { text: '', results: [], number: 0, isLoading: false, hasFailed: false }

export type RhymeSearch = ReturnType<typeof useRhymeSearch>

/** The search of one dictionary view: it asks once typing pauses, and at once when a filter changes. */
export function useRhymeSearch(initialText = '') {
  const [searchText, setSearchText] = useState(initialText)
  const [filters, setFilters] = useState(DEFAULT_FILTERS)
  const [answer, setAnswer] = useState(NOTHING)
  const [attempt, searchAgain] = useReducer((count: number) => count + 1, 0)
  const debouncedSearch = useDebounce(searchText, TYPING_PAUSE_MS)
  const engine = useRhymeEngine()
  const { isInitialized } = engine

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks the same again
  useEffect(() => {
    const word = debouncedSearch.trim()
    if (!isInitialized || !word || ContentFilterManager.isHardBlocked(word)) return setAnswer(NOTHING)
    let isNewest = true
    setAnswer(last => ({ ...last, isLoading: true, hasFailed: false }))
    RhymeManager.findRhymes(queryOf(word, filters)).then(
      ({ matches }) => {
        if (!isNewest) return
        const results = inOrder(matches, filters.sortBy)
        // The rows are many: drawn in a transition, they never hold up the typing.
        startTransition(() =>
          setAnswer(({ number }) => ({ ...NOTHING, text: debouncedSearch, results, number: number + 1 })),
        )
      },
      failure => {
        Logger.error('[RhymeSearch]', 'Search error:', failure)
        if (isNewest) setAnswer(last => ({ ...last, isLoading: false, hasFailed: true }))
      },
    )
    return () => {
      isNewest = false
    }
  }, [debouncedSearch, isInitialized, filters, attempt])

  return {
    searchText,
    setSearchText,
    debouncedSearch,
    results: answer.results,
    /** The text that the results belong to: the last one until the next answer is there. */
    answeredText: answer.text,
    answerNumber: answer.number,
    isLoading: answer.isLoading,
    isInitialized,
    error: errorOf(engine.hasFailed, answer.hasFailed),
    /** For the player, after an error. */
    retry: engine.hasFailed ? engine.retry : searchAgain,
    filters,
    setFilters,
  }
}

function errorOf(hasNoEngine: boolean, hasFailed: boolean): string | null {
  if (hasNoEngine) return 'Failed to initialize rhyme dictionary'
  return hasFailed ? 'Search failed' : null
}
