import { LoadingState } from '@/design'
import type { RhymeSearch } from './lookup/useRhymeSearch'

/** Stands in place of what the pronunciations tell, until they are there. */
export const EngineNotice = ({ error, retry }: Pick<RhymeSearch, 'error' | 'retry'>) =>
  error ? (
    <LoadingState state="error" message={error} action={{ label: 'Try again', onPress: retry }} />
  ) : (
    <LoadingState message="Loading dictionary…" />
  )
