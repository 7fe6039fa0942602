import type { ArtistRecord, BeatRecord } from '@/core'

const plain = (name: unknown) => (typeof name === 'string' ? name.trim().toLowerCase() : '')

/** How many beats each artist has. Older beats know only the artist's name. */
export function countBeats(beats: readonly BeatRecord[], artists: readonly ArtistRecord[]) {
  const idByName = new Map(artists.map(({ artistId, artistName }) => [plain(artistName), artistId]))
  const counts = new Map<string, number>()
  for (const { artistId, beatArtist } of beats) {
    const id = artistId || (beatArtist && idByName.get(plain(beatArtist)))
    if (id) counts.set(id, (counts.get(id) ?? 0) + 1)
  }
  return counts
}
