import { useEffect, useReducer, useState } from 'react'
import { Logger } from '@/core'
import { ContentFilterManager, RhymeManager, type RhymeMatch } from '@/words'
import { DEFAULT_FILTERS, inOrder, queryOf } from './searchFilters'
import { useDebounce } from './useDebounce'
import { useRhymeEngine } from './useRhymeEngine'

const TYPING_PAUSE_MS = 300

interface Answer {
  results: readonly RhymeMatch[]
  isLoading: boolean
  hasFailed: boolean
}

const NOTHING: Answer = { results: [], isLoading: false, hasFailed: false }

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
    setAnswer(({ results }) => ({ results, isLoading: true, hasFailed: false }))
    RhymeManager.findRhymes(queryOf(word, filters)).then(
      ({ matches }) => {
        if (isNewest) setAnswer({ ...NOTHING, results: inOrder(matches, filters.sortBy) })
      },
      failure => {
        Logger.error('[RhymeSearch]', 'Search error:', failure)
        if (isNewest) setAnswer(({ results }) => ({ results, isLoading: false, hasFailed: true }))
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
