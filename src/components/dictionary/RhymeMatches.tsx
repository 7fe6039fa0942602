import { LoadingState, LongList, type LongListProps } from '@/design'
import type { RhymeMatch } from '@/words'
import type { RhymeSearch } from './lookup/useRhymeSearch'

type Props = Pick<RhymeSearch, 'results' | 'answerNumber' | 'error' | 'retry'> &
  Pick<LongListProps<RhymeMatch>, 'rowHeight' | 'renderItem' | 'contentContainerStyle' | 'ListEmptyComponent'>

/** The rows that a search has found, below its error if it has one. Each answer begins at the top. */
export const RhymeMatches = ({ results, answerNumber, error, retry, ...rows }: Props) => (
  <>
    {error && (
      <LoadingState state="error" message={error} action={{ label: 'Try again', onPress: retry }} isInline />
    )}
    <LongList key={answerNumber} data={results} keyOf={({ word }) => word} rowsAtOnce={4} {...rows} />
  </>
)
