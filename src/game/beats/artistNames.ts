import { ArtistService, type BeatRecord } from '@/core'

/** One for each record, so that lists draw again only after a change. */
const renamed = new WeakMap<BeatRecord, BeatRecord>()

/** The beat under its artist's present name. Until the artist is known, the name on the beat counts. */
export function withArtistName(beat: BeatRecord): BeatRecord {
  const beatArtist = ArtistService.getCachedArtistForBeat(beat.beatId)?.artistName?.trim()
  if (!beatArtist || beatArtist === beat.beatArtist) return beat
  const known = renamed.get(beat)
  if (known?.beatArtist === beatArtist) return known
  const now = { ...beat, beatArtist }
  renamed.set(beat, now)
  return now
}
