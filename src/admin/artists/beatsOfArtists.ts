import { type ArtistRecord, type BeatRecord, counted, plainText } from '@/core'

const plain = (name: unknown) => (typeof name === 'string' ? plainText(name) : '')

/** Tells each beat's artist. Older beats know only the name. */
export function artistIdFinder(artists: readonly ArtistRecord[]) {
  let idByName: Map<string, string> | null = null // few need it, and it takes a while
  return ({ artistId, beatArtist }: BeatRecord) => {
    if (artistId || !beatArtist) return artistId
    idByName ??= new Map(artists.map(({ artistId, artistName }) => [plain(artistName), artistId]))
    return idByName.get(plain(beatArtist))
  }
}

export function countBeats(beats: readonly BeatRecord[], artists: readonly ArtistRecord[]) {
  const artistIdOf = artistIdFinder(artists)
  const counts = new Map<string, number>()
  for (const beat of beats) {
    const id = artistIdOf(beat)
    if (id) counts.set(id, (counts.get(id) ?? 0) + 1)
  }
  return counts
}

/** Without those in the trash. */
export const countLiveBeats = (beats: readonly BeatRecord[], artists: readonly ArtistRecord[]) =>
  countBeats(
    beats.filter(({ deletedAt }) => !deletedAt),
    artists,
  )

/** Such as "3 beats"; nothing without any. */
export const beatsInUse = (count = 0) => (count > 0 ? counted(count, 'beat') : null)
