// What the console's tables share: columns, headers, dates, and the words for states.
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
export { beatStatusRank, getVisibilityBucket, VISIBILITY_BADGES, type VisibilityBucket } from './states'
export { type Sorting, TableHeader } from './TableHeader'
export { escapeCSV, isFirebaseStorageUrl, truncate } from './texts'
