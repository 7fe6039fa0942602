// The console's tables: one component for all, told by a `TableKind` what it shows; columns, dates, words for states.
export { BehindEditor } from './BehindEditor'
export { ContentTable } from './ContentTable'
export {
  ARTIST_COLUMNS,
  ARTIST_TRASH_COLUMNS,
  BEAT_COLUMNS,
  BEAT_TRASH_COLUMNS,
  type ColumnDef,
  colStyle,
  WORD_LIST_COLUMNS,
  WORD_LIST_TRASH_COLUMNS,
} from './columns'
export { formatDateNumeric, formatRelative, formatUpdated } from './dates'
export { nameSortKey } from './nameSortKey'
export { trashEdited } from './recordActions'
export { beatStatusRank, getVisibilityBucket, VISIBILITY_BADGES } from './states'
export type { Cell, FilterOption, RowAction, TableFilter, TableKind } from './tableKind'
export { escapeCSV, isFirebaseStorageUrl, truncate } from './texts'
export { daysLeft, trashedAt } from './trash'
export { useOpened } from './useOpened'
