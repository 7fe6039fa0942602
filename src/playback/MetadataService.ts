/*
 * Turns a track into one fixed set of fields and keeps the result under the track's id. On a first
 * read, a catalogue record for the beat is laid over the track, then the fields are picked and
 * checked, and bad numbers become null with a warning. Later reads return the kept result without
 * looking at the track again, so whatever changes a beat's data has to drop its entry.
 */
import { type BeatRecord, Logger } from '@/core'
import { BeatSounds } from './beats/BeatSounds'
import { trackOf } from './beats/trackOf'
import type { Track, TrackMetadata } from './types'

const TAG = '[MetadataService]'
const MAX_BPM = 500
/** No beat ends within the first second, so smaller numbers are seconds. */
const LEAST_MS = 1000

/**
 * Skips 0 and empty text as well as missing values; undefined when nothing is left.
 */
const first = (...values: unknown[]) => values.find(Boolean)

const textOf = (value: unknown): string | null => (value ? String(value).trim() : null)

function bpmOf(value: unknown): number | null {
  if (value === undefined) {
    console.warn(`${TAG} BPM is null or empty`)
    return null
  }
  const bpm = Number(value)
  // The range is checked before rounding, so 500.4 is refused. Text that is no number fails both
  // comparisons.
  if (bpm >= 1 && bpm <= MAX_BPM) return Math.round(bpm)
  console.warn(`${TAG} Invalid BPM value:`, value)
  return null
}

function millisecondsOf(value: unknown, mayBeSeconds = true): number | null {
  if (value === undefined || value === null || value === '') return null
  const duration = Number(value)
  // Written as a negation so that NaN is caught along with negative numbers.
  if (!(duration >= 0)) {
    console.warn(`${TAG} Invalid duration value:`, value)
    return null
  }
  // An end of 150 becomes 150,000, while 0 is the same in both units and stays.
  if (!mayBeSeconds || duration === 0 || duration >= LEAST_MS) return Math.round(duration)
  console.warn(`${TAG} Duration seems to be in seconds, converting:`, value)
  return Math.round(duration * 1000)
}

/**
 * The end decides the unit of the drop: 12 with an end of 150 becomes 12,000, but 26 with an end
 * of 150,000 stays 26. Without a usable end, a small drop is taken for seconds.
 */
function metadataOf(track: Track): TrackMetadata {
  const beatEndMs = millisecondsOf(track.beatEndMs)
  // A record gives both times in one unit: music may start right away.
  const isInSeconds = !(Number(track.beatEndMs) >= LEAST_MS)
  return {
    id: (first(track.beatId, track.id, track.trackId, track.uri, track.localPath) as string) ?? null,
    title: textOf(first(track.beatTitle, track.title, track.name)) ?? NO_METADATA.title,
    artist: textOf(first(track.beatArtist, track.artist, track.creator)) ?? NO_METADATA.artist,
    bpm: bpmOf(first(track.beatBpm, track.bpm, track.tempo)),
    durationMs: millisecondsOf(
      first(track.beatEndMs, track.duration, track.durationMs, track.durationMillis),
    ),
    coverArt: textOf(first(track.coverArt, track.artwork, track.albumArt, track.image)),
    uri: textOf(first(track.uri, track.localPath, track.url, track.file)),
    beatDropMs: millisecondsOf(track.beatDropMs, isInSeconds),
    beatEndMs,
  }
}

const NO_METADATA: TrackMetadata = {
  id: null,
  title: 'Unknown Title',
  artist: 'Unknown Artist',
  bpm: null,
  durationMs: null,
  coverArt: null,
  uri: null,
  beatDropMs: null,
  beatEndMs: null,
}

/**
 * Holds the first result for each id until it is removed or everything is cleared.
 */
const known = new Map<string, TrackMetadata>()
let catalogue: ReadonlyMap<string, BeatRecord> = new Map()

BeatSounds.subscribe(beatId => known.delete(beatId))

/** A track's title, tempo and timing under one name each, whichever names its record uses. */
export const MetadataService = {
  getMetadata(track: Track | null): TrackMetadata {
    if (!track) {
      console.warn(`${TAG} Cannot get metadata: track is null`)
      return { ...NO_METADATA }
    }
    const id = first(track.beatId, track.id, track.trackId, track.uri, track.localPath) as string | undefined
    const cached = id && known.get(id)
    // This is the kept object itself, so a caller that changed it would change it for later
    // readers.
    if (cached) return cached
    const record = catalogue.get(track.beatId ?? '')
    // Later spreads win: the catalogue's values replace the queued ones, and the beat's own timing
    // replaces both.
    const metadata = metadataOf(
      record ? { ...track, ...trackOf(record, track.uri), ...BeatSounds.ownTiming(record) } : track,
    )
    Logger.debug(TAG, 'Extracted metadata', { id, title: metadata.title, bpm: metadata.bpm })
    // A track without any id is worked out anew on each call.
    if (id) {
      known.set(id, metadata)
      Logger.debug(TAG, 'Cached metadata for', { trackId: id })
    }
    return metadata
  },
  /** Tracks that were queued before take the timing that their beats have now. */
  setCatalogue(beats: ReadonlyMap<string, BeatRecord>): void {
    catalogue = beats
    // Results made with the former catalogue would otherwise go on being returned.
    known.clear()
  },
  clearCache(): void {
    Logger.debug(TAG, 'Cache cleared', { removedEntries: known.size })
    known.clear()
  },
  removeFromCache(id: string): void {
    if (known.delete(id)) Logger.debug(TAG, 'Removed from cache', { trackId: id })
  },
  getCacheStats: () => ({ size: known.size, keys: [...known.keys()] }),
}
