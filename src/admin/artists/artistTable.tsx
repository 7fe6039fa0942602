/*
 * Describes the list of artists as one configuration object for a generic table: how a row is
 * identified and named, what its cells show, how columns sort and which service calls trash,
 * restore or delete. A row is an artist's record widened by two beat counts and a rights status,
 * which whoever builds the rows has to fill in. Cells fall back to a dash where a value is empty,
 * so a gap looks the same in the columns that can lack one.
 */
import { FirestoreService } from '@/admin/content'
import { consoleColors } from '@/admin/kit'
import type { RightsStatus } from '@/admin/media'
import {
  ARTIST_COLUMNS,
  ARTIST_TRASH_COLUMNS,
  type Cell,
  formatRelative,
  type TableKind,
  trashedAt,
  truncate,
} from '@/admin/tables'
import type { ArtistRecord } from '@/core'
import { Picture } from '@/design'
import { beatsInUse } from './beatsOfArtists'

export interface ArtistRow extends ArtistRecord {
  beatCount: number
  /** Those that are not in the trash. */
  liveBeatCount: number
  rights?: RightsStatus
}

const THUMBNAIL = 48
const NONE = '—'
const CHECK = { text: '✓', color: consoleColors.active }

const RIGHTS: Record<RightsStatus, Cell> = {
  present: CHECK,
  exempt: { text: 'N/A', color: consoleColors.faint },
  absent: { text: '✗', color: '#FFB74D' },
  unknown: { text: '?', color: consoleColors.danger },
  'no-folder': NONE,
}

const short = (text?: string): Cell => (text ? { text: truncate(text), color: consoleColors.soft } : NONE)

export const ARTIST_TABLE: TableKind<ArtistRow> = {
  title: 'Artists',
  noun: 'artist',
  resourceType: 'artist',
  idOf: row => row.artistId,
  nameOf: row => row.artistName || row.artistId,
  nameKey: 'artistName',
  // Goes by the live count, so an artist whose beats are all in the trash is needed by none: 0
  // gives null, 3 gives a text with the number.
  neededBy: ({ liveBeatCount }) => beatsInUse(liveBeatCount),
  columns: { active: ARTIST_COLUMNS, trash: ARTIST_TRASH_COLUMNS },
  hasFixedWidths: true,
  rowHeight: THUMBNAIL + 9,
  cells: {
    artistId: row => row.artistId,
    artistImageURL: ({ artistImageURL: uri }) =>
      uri ? <Picture key={uri} uri={uri} width={THUMBNAIL} height={THUMBNAIL} radius={4} /> : NONE,
    artistName: row => ({ text: row.artistName || 'Untitled', isBold: true }),
    artistLocation: row => row.artistLocation || NONE,
    artistLink: row => short(row.artistLink),
    artistBio: row => short(row.artistBio),
    r2FolderName: row => (row.r2FolderName ? CHECK : NONE),
    // The status is optional, and a row without one shows the same dash as 'no-folder'.
    license: ({ rights }) => (rights ? RIGHTS[rights] : NONE),
    beatCount: row => String(row.beatCount),
    deletedAt: row => formatRelative(row.deletedAt),
  },
  sorting: {
    first: { key: 'artistName', ascending: true },
    values: {
      // Sorts by whether there is a picture, 1 or 0, and not by its address.
      artistImageURL: row => (row.artistImageURL ? 1 : 0),
      // A row without a time of deletion counts as 0, so the comparison still has a number.
      deletedAt: row => trashedAt(row) ?? 0,
      beatCount: row => row.beatCount,
    },
    descendingFirst: ['artistImageURL', 'r2FolderName', 'beatCount'],
  },
  emptyTexts: {
    all: 'No artists found. Upload artists to get started.',
    filtered: 'No artists found. Upload artists to get started.',
  },
  writes: {
    softDelete: FirestoreService.softDeleteArtist,
    restore: FirestoreService.restoreArtist,
    remove: FirestoreService.deleteArtist,
  },
}
