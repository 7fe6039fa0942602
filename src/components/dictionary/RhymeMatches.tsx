import { useLayoutEffect, useRef } from 'react'
import { LoadingState, LongList, type LongListHandle, type LongListProps } from '@/design'
import type { RhymeMatch } from '@/words'
import type { RhymeSearch } from './lookup/useRhymeSearch'

type Props = Pick<RhymeSearch, 'results' | 'answerNumber' | 'error' | 'retry'> &
  Pick<LongListProps<RhymeMatch>, 'rowHeight' | 'renderItem' | 'contentContainerStyle' | 'ListEmptyComponent'>

/** The rows that a search has found, below its error if it has one. Each answer begins at the top. */
export function RhymeMatches({ results, answerNumber, error, retry, ...rows }: Props) {
  const list = useRef<LongListHandle>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer has its own number
  useLayoutEffect(() => list.current?.scrollToIndex({ index: 0, animated: false }), [answerNumber])
  return (
    <>
      {error && (
        <LoadingState
          state="error"
          message={error}
          action={{ label: 'Try again', onPress: retry }}
          isInline
        />
      )}
      <LongList ref={list} data={results} keyOf={({ word }) => word} reusesRows rowsAtOnce={4} {...rows} />
    </>
  )
}
