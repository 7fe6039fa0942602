/*
 * Describes the table of beats: its cells, sorting, search text and writes to the store. The
 * caller passes in how to find a beat's status and its artist's name, and the same two functions
 * feed both the cells and the sorting. A status is first reduced to one of four names, which then
 * selects the text and color of its cell.
 */
import { FirestoreService } from '@/admin/content'
import { consoleColors } from '@/admin/kit'
import {
  BEAT_COLUMNS,
  BEAT_TRASH_COLUMNS,
  beatStatusRank,
  type Cell,
  formatDateNumeric,
  formatRelative,
  isFirebaseStorageUrl,
  type TableKind,
  trashedAt,
} from '@/admin/tables'
import { type BeatRecord, normalizeReleaseDate } from '@/core'
import { type BeatPublishStatus, formatBeatGenres, formatBeatMoods } from '@/game'

export type StatusOf = (beat: BeatRecord) => BeatPublishStatus

export type StatusName = 'live' | 'scheduled' | 'incomplete' | 'broken'

/** What players see of the beat. */
export function statusNameOf({ isLoadable, isPublishable, scheduled }: BeatPublishStatus): StatusName {
  // The order decides: a beat that cannot be loaded is broken whatever else it lacks, and a
  // release date ahead shows as scheduled only once nothing is missing.
  if (!isLoadable) return 'broken'
  if (!isPublishable) return 'incomplete'
  return scheduled ? 'scheduled' : 'live'
}

const GREEN = '#6FCF73'

const STATUS_CELLS: Record<StatusName, (status: BeatPublishStatus) => Cell> = {
  live: () => ({ text: '✓ Live', color: GREEN }),
  scheduled: () => ({ text: '⏱ Scheduled', color: '#7FB8FF' }),
  // With three entries in missing, the cell reads "⚠ Incomp (3)".
  incomplete: ({ missing }) => ({ text: `⚠ Incomp (${missing.length})`, color: '#FFA657' }),
  broken: () => ({ text: '🔴 Broken', color: consoleColors.danger }),
}

function urlCell({ url }: BeatRecord): Cell {
  if (!url) return '—'
  // An address in Firebase Storage still counts as present, but gets a warning sign and amber.
  return isFirebaseStorageUrl(url) ? { text: '✓ ⚠', color: consoleColors.amber } : { text: '✓', color: GREEN }
}

export const BEAT_WRITES = {
  resourceType: 'beat',
  writes: {
    softDelete: FirestoreService.softDeleteBeat,
    restore: FirestoreService.restoreBeat,
    remove: FirestoreService.deleteBeat,
  },
} as const

export const beatTable = (
  statusOf: StatusOf,
  artistNameOf: (beat: BeatRecord) => string,
): TableKind<BeatRecord> => ({
  title: 'Beats',
  noun: 'beat',
  ...BEAT_WRITES,
  idOf: beat => beat.beatId,
  nameOf: beat => beat.beatTitle || beat.beatId,
  nameKey: 'beatTitle',
  columns: { active: BEAT_COLUMNS, trash: BEAT_TRASH_COLUMNS },
  cells: {
    beatTitle: beat => ({ text: beat.beatTitle || 'Untitled', isBold: true }),
    beatArtist: beat => artistNameOf(beat) || '—',
    // A tempo of 0 counts as none here: the older field is tried next, then the dash.
    beatBpm: beat => String(beat.beatBpm || beat.beatBPM || '—'),
    beatGenre: beat => formatBeatGenres(beat, '—'),
    beatMood: beat => formatBeatMoods(beat, '—'),
    releaseDate: beat => formatDateNumeric(beat.releaseDate),
    url: urlCell,
    publishStatus(beat) {
      // Asked once, so that the name and the count in the cell come from the same status.
      const status = statusOf(beat)
      return STATUS_CELLS[statusNameOf(status)](status)
    },
    deletedAt: beat => formatRelative(beat.deletedAt),
  },
  sorting: {
    first: { key: 'beatTitle', ascending: true },
    values: {
      // Lowered so that capitals do not sort ahead of small letters.
      beatArtist: beat => artistNameOf(beat).toLowerCase(),
      // A missing tempo, or one that is not a number, sorts as 0, since NaN would upset the
      // comparison.
      beatBpm: beat => Number(beat.beatBpm ?? beat.beatBPM) || 0,
      // Beats without a date come last in both directions.
      releaseDate: (beat, ascending) =>
        normalizeReleaseDate(beat.releaseDate)?.getTime() ?? (ascending ? Infinity : -Infinity),
      // Only groups beats with an address apart from those without; the addresses themselves are
      // not compared.
      url: beat => (beat.url ? 1 : 0),
      publishStatus: beat => beatStatusRank(statusOf(beat)),
      deletedAt: beat => trashedAt(beat) ?? 0,
    },
    descendingFirst: ['beatBpm', 'releaseDate', 'publishStatus'],
  },
  search: {
    label: { active: 'Search by title or artist…', trash: 'Search trash by title or artist…' },
    textOf: beat => `${beat.beatTitle ?? ''} ${artistNameOf(beat)}`,
    isKept: true,
  },
  emptyTexts: { all: 'No beats found.', filtered: 'No beats match your filters.' },
})
