import type { BeatRecord } from '@/core'
import { SETTINGS } from '@/platform/build'
import beats from '../../../beats/catalogue.json'
import editions from '../../../beats/editions.json'

const BUILT_IN_ID = 'ZLT007'
const FALLBACK_IDS = ['A001', 'A002', 'A003', 'A004', 'A005', 'A006', 'A007', 'A008']

/**
 * Where a shipped beat lies, whichever host has it. Its edition counts up whenever it gets another sound: the address then
 * changes with it.
 */
export function placeOnHost(beatId: string): string {
  const edition = (editions as Readonly<Record<string, number>>)[beatId]
  return `/beats/${beatId}.mp3${edition ? `?${edition}` : ''}`
}

/** Beats are static files beside the web app; other builds name their host in a setting. */
export function beatUrl(beatId: string): string {
  return SETTINGS.beatsUrl && SETTINGS.beatsUrl + placeOnHost(beatId)
}

function recordOf(beatId: string): BeatRecord {
  const beat = beats.find(({ id }) => id === beatId)
  if (!beat) throw new Error(`No beat ${beatId} in the catalogue`)
  return {
    beatId,
    beatTitle: beat.title,
    beatArtist: beat.artist,
    beatGenre: beat.genres[0] ?? '',
    beatMood: beat.moods[0] ?? '',
    beatBpm: beat.bpm,
    beatDropMs: beat.dropMs,
    beatEndMs: beat.endMs,
    url: beatUrl(beatId),
  }
}

/** The beats whose sound is packed with the app. */
export const BUNDLED_BEAT_METADATA: readonly BeatRecord[] = [
  { ...recordOf(BUILT_IN_ID), releaseDate: '2025-12-10' },
]
export const BUNDLED_BEAT_IDS: readonly string[] = BUNDLED_BEAT_METADATA.map(({ beatId }) => beatId)

const downloadable = FALLBACK_IDS.map(recordOf).filter(({ url }) => url)

/** Stands in while the catalogue has never been fetched. A phone that knows no host can only have the built-in beat. */
export const FALLBACK_BEAT_CATALOG: readonly BeatRecord[] = downloadable.length
  ? downloadable
  : BUNDLED_BEAT_METADATA

/** The list itself when it holds every built-in beat, else a new one with those it lacks at the end. */
export function withBundledBeats(list: readonly BeatRecord[] | null | undefined): readonly BeatRecord[] {
  const given = Array.isArray(list) ? (list as readonly BeatRecord[]) : []
  const ids = new Set(given.map(beat => beat?.beatId))
  const missing = BUNDLED_BEAT_METADATA.filter(({ beatId }) => !ids.has(beatId))
  return missing.length ? [...given, ...missing] : given
}
