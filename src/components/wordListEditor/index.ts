// The one editor for word lists: players' own and the app's.
export { formatTimestampReadOnly } from './formatTimestamp'
export {
  makeBlankList,
  stripEmptyWords,
  validateList,
  withCalculatedComplexity,
} from './listDraft'
export type { WordListEditorPermissions, WordListEditorProps } from './types'
export { useListEditor } from './useListEditor'
export { WordListEditor } from './WordListEditor'
export { WordListEditorV2 } from './WordListEditorV2'
