/*
 * Lists the columns of each table and its trash as short tuples, which `columns` turns into full
 * definitions. The header, the cells and the sorting all find their column by `key`, so a key
 * changed here must change in the table's `cells` and sort values too. `colStyle` turns a
 * definition's width into a flexible share of the row.
 */
import type { ViewStyle } from 'react-native'

export interface ColumnDef {
  /** What the column shows and sorts by. */
  key: string
  /**
   * Empty for the buttons' column; the header then puts a hidden text in its place.
   */
  label: string
  /** A share of the row, or points in tables that scroll sideways. */
  width: number
  align: 'left' | 'right'
  sortable: boolean
}

/**
 * Options may follow in either order or be left out; a column without them stands left and sorts.
 */
type Row = readonly [key: string, label: string, width: number, ...options: ('right' | 'fixed')[]]

/**
 * For example, `['beatCount', '# Beats', 70, 'right']` becomes a right-aligned column that sorts,
 * and `['actions', '', 96, 'fixed']` a left-aligned one that does not.
 */
const columns = (...rows: Row[]): readonly ColumnDef[] =>
  rows.map(([key, label, width, ...options]) => ({
    key,
    label,
    width,
    align: options.includes('right') ? 'right' : 'left',
    sortable: !options.includes('fixed'),
  }))

/**
 * As shares, the widths before the buttons add up to 885, so the name takes 180/885, about a
 * fifth, of what the 100 points for the buttons and the row's padding leave.
 */
export const WORD_LIST_COLUMNS = columns(
  ['name', 'Name', 180],
  ['wordListType', 'Type', 90],
  ['complexity', 'Complexity', 150],
  ['wordCount', 'Words', 55],
  ['familyCount', 'Fam', 60],
  ['wordsPerFamily', 'WPF', 70],
  ['visibility', 'Vis', 95],
  ['releaseDate', 'Release', 95],
  ['updatedAt', 'Updated', 90],
  ['actions', '', 100, 'fixed'],
)
/**
 * No heading sorts here. The keys differ from those of the active list, such as 'words' for
 * 'wordCount', so both sets need their cells.
 */
export const WORD_LIST_TRASH_COLUMNS = columns(
  ['name', 'Name', 280, 'fixed'],
  ['type', 'Type', 110, 'fixed'],
  ['words', 'Words', 70, 'fixed'],
  ['families', 'Families', 80, 'fixed'],
  ['trashed', 'Trashed', 130, 'fixed'],
  ['daysLeft', 'Days Left', 120, 'fixed'],
  ['actions', '', 180, 'fixed'],
)
export const BEAT_COLUMNS = columns(
  ['beatTitle', 'Title', 180],
  ['beatArtist', 'Artist', 140],
  ['beatBpm', 'BPM', 60],
  ['beatGenre', 'Genre', 110],
  ['beatMood', 'Mood', 90],
  ['releaseDate', 'Release', 95],
  ['url', 'URL', 60],
  ['publishStatus', 'Status', 100],
  ['actions', '', 70, 'fixed'],
)
/**
 * The trash sorts by `deletedAt`; the days left have no sorting of their own.
 */
export const BEAT_TRASH_COLUMNS = columns(
  ['beatTitle', 'Title', 180],
  ['beatArtist', 'Artist', 140],
  ['beatBpm', 'BPM', 60],
  ['beatGenre', 'Genre', 110],
  ['deletedAt', 'Trashed', 100],
  ['daysLeft', 'Days Left', 80, 'fixed'],
  ['actions', '', 200, 'fixed'],
)
export const ARTIST_COLUMNS = columns(
  ['artistId', 'ID', 90],
  ['artistImageURL', 'Image', 60],
  ['artistName', 'Name', 160],
  ['artistLocation', 'Location', 110],
  ['artistLink', 'Link', 110],
  ['artistBio', 'Bio', 120],
  ['r2FolderName', 'R2 Folder', 70],
  ['license', 'License', 70, 'fixed'],
  ['beatCount', '# Beats', 70, 'right'],
  ['actions', '', 96, 'fixed'],
)
/**
 * Link and bio give way to the trash's dates, and the buttons get 200 points in place of 96.
 */
export const ARTIST_TRASH_COLUMNS = columns(
  ['artistId', 'ID', 90],
  ['artistImageURL', 'Image', 60],
  ['artistName', 'Name', 160],
  ['artistLocation', 'Location', 110],
  ['r2FolderName', 'R2 Folder', 70],
  ['license', 'License', 70, 'fixed'],
  ['deletedAt', 'Trashed', 100],
  ['daysLeft', 'Days Left', 80, 'fixed'],
  ['beatCount', '# Beats', 70, 'right'],
  ['actions', '', 200, 'fixed'],
)

/** The columns of a row share its width; only the buttons keep theirs. */
export const colStyle = ({ key, width }: ColumnDef): ViewStyle =>
  key === 'actions'
    ? { width, flexGrow: 0, flexShrink: 0 }
    : { flexBasis: 0, flexGrow: width, flexShrink: 1, minWidth: 0 }
