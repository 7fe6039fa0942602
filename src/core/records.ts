// What several parts of the app know of a beat, its artist and its timing.

/** What the app knows of a stored beat. */
export interface BeatContent {
  /** The artist's id and a number of at least three digits. Also names the file of the beat's sound. */
  beatId: string
  beatTitle?: string
  artistId?: string
  beatArtist?: string
  beatBpm?: number | null
  beatGenres?: readonly string[]
  beatMoods?: readonly string[]
  /** The single forms, which older records have instead of the lists. */
  beatGenre?: string
  beatMood?: string
  /** Free tags such as "Lo-fi", which only the makers read. */
  beatTypes?: readonly string[]
  /** Where bar 1 starts, in milliseconds from the start of the file. */
  beatDropMs?: number | null
  /** Where the playable part ends. */
  beatEndMs?: number | null
  releaseDate?: unknown
  url?: string
}

export interface BeatRecord extends BeatContent {
  /** What older records call their tempo and their end. */
  beatBPM?: number | null
  beatEnd?: number | null
  /** Set while the beat is in the trash. */
  deletedAt?: unknown
  /** Stored records carry more than the app reads. */
  [field: string]: unknown
}

/** A beat's record, or the queue's track made from it. */
export interface NamedBeat {
  beatId?: string
  beatTitle?: string
  beatArtist?: string
  [field: string]: unknown
}

export interface ArtistRecord {
  artistId: string
  artistName: string
  artistLocation?: string
  artistLink?: string
  artistImageURL?: string
  artistBio?: string
  /** The artist's folder in the media store. */
  r2FolderName?: string
  /** False for artists whose beats come out without a signed document. */
  licenseRequired?: boolean
  /** Set while the artist is in the trash. */
  deletedAt?: unknown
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
