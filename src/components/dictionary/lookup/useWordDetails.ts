/*
 * Supplies the details of one word to React: definitions are fetched, while statistics and the
 * rhyme breakdown are computed and memoized. The computed ones wait for the pronunciation data,
 * and `isReady` is a dependency so that they are worked out anew once it arrives.
 */
import { useEffect, useMemo, useReducer, useState } from 'react'
import { type RhymeMatch, type WordInfo, WordInfoService } from '@/words'
import { breakdownOf, type RhymeBreakdown, statsOf, type WordStats } from './wordDetails'

export interface WordInfoAnswer {
  /** Null while it is fetched, and when that failed. */
  offline: WordInfo | null
  hasFailed: boolean
  retry: () => void
}

/** Definitions and the like. Nothing is fetched without a word. */
export function useWordInfo(word: string): WordInfoAnswer {
  // The word is kept beside its information, so that an answer can be matched to the word now
  // asked for.
  const [answer, setAnswer] = useState<{ word: string; info: WordInfo | null } | null>(null)
  const [attempt, countAttempt] = useReducer((count: number) => count + 1, 0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks the same again
  useEffect(() => {
    if (!word) return
    let isWanted = true
    void WordInfoService.getOfflineInfo(word).then(info => {
      if (isWanted) setAnswer({ word, info })
    })
    return () => {
      isWanted = false
    }
  }, [word, attempt])

  // After a change of word the old answer stops counting in that very render, before the effect
  // has run.
  const isAnswered = answer?.word === word
  return {
    offline: isAnswered ? answer.info : null,
    hasFailed: isAnswered && !answer.info,
    // Clearing the answer takes the failure off the screen, and the counter reruns the effect
    // although the word is the same.
    retry() {
      setAnswer(null)
      countAttempt()
    },
  }
}

export const useWordStats = (word: string, isReady: boolean): WordStats =>
  useMemo(() => statsOf(isReady ? word : ''), [word, isReady])

export const useRhymeBreakdown = (
  word: string,
  results: readonly RhymeMatch[],
  isReady: boolean,
): RhymeBreakdown | null =>
  useMemo(() => (isReady ? breakdownOf(word, results) : null), [word, results, isReady])
