// What several parts of the app know of a beat, its artist and its timing.

export interface BeatRecord {
  beatId: string
  beatTitle?: string
  beatArtist?: string
  beatGenre?: string | readonly string[]
  beatMood?: string | readonly string[]
  beatBpm?: number
  /** Where bar 1 starts, in milliseconds from the start of the file. */
  beatDropMs?: number
  /** Where the playable part ends. */
  beatEndMs?: number
  releaseDate?: unknown
  url?: string
  /** Stored records carry more than the app reads. */
  [field: string]: unknown
}

export interface ArtistRecord {
  id: string
  name?: string
  [field: string]: unknown
}

/** All times in milliseconds from the start of the beat's sound. */
export interface TrackTiming {
  /** After pace and half-time. */
  bpm: number
  durationMs: number
  beatDropMs: number
  beatEndMs: number
}
