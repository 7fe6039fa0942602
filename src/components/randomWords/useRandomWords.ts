/*
 * Ties one RandomWords store to the life of a screen: opens it on mount, follows late words until
 * unmount, and returns its state with the actions and the word lists to choose from.
 */
import { useEffect, useState } from 'react'
import { useWordListOptions } from '@/components/playMenu'
import type { RouteParams } from '@/design'
import { useStore } from '@/design'
import { RandomWords } from './RandomWords'

export type RandomWordsView = ReturnType<typeof useRandomWords>

/** Draws once as soon as there are words, and then whenever the player asks. */
export function useRandomWords(settings?: RouteParams['RandomWordGenerator']) {
  // Made once per mount; settings that change later are not taken over.
  const [words] = useState(() => new RandomWords(settings))
  const state = useStore(words)
  const { options } = useWordListOptions({ ready: state.isReady })
  const { wordList } = state.settings

  useEffect(() => {
    void words.open()
    return words.follow()
  }, [words])
  useEffect(() => {
    const [first] = options
    // Moves to the first list when the chosen one is not on offer. Empty options change nothing,
    // so the choice survives until they have loaded.
    if (first && !options.some(({ id }) => id === wordList)) words.choose({ wordList: first.id })
  }, [options, wordList, words])

  return {
    ...state,
    options,
    choose: words.choose,
    draw: () => void words.draw(),
  }
}
