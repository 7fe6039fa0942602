import type { ArtistRecord, BeatRecord } from '@/core'
import { listR2 } from './r2Client'
import type { R2File } from './types'

/** Folders that belong to no artist. */
export const RESERVED_R2_FOLDERS: ReadonlySet<string> = new Set(['announcements'])

export interface R2OrphanFile extends R2File {
  artistId: string
  artistName: string
  r2FolderName: string
}

const isLive = ({ deletedAt }: { deletedAt?: unknown }) => !deletedAt
const lower = (text: string) => text.toLowerCase()

/** Folders that no artist names. */
export function findOrphanFolders(folders: readonly string[], artists: readonly ArtistRecord[]): string[] {
  const named = new Set(artists.filter(isLive).map(({ r2FolderName }) => lower(r2FolderName || '')))
  return folders.filter(folder => {
    const name = lower(folder)
    return name && !RESERVED_R2_FOLDERS.has(name) && !named.has(name)
  })
}

/** Artists whose folder is not there. */
export function findMissingFolders(
  artists: readonly ArtistRecord[],
  folders: readonly string[],
): ArtistRecord[] {
  const existing = new Set(folders.map(lower))
  return artists.filter(
    artist => isLive(artist) && artist.r2FolderName && !existing.has(lower(artist.r2FolderName)),
  )
}

/** The file that an address leads to. A store's key is no address: its name stands in it as it is. */
export function urlFilename(url?: string | null): string {
  const [, path] = /^[a-z][a-z\d+.-]*:\/\/[^/?#]*([^?#]*)/i.exec(url ?? '') ?? []
  const name = (path ?? url ?? '').split('/').at(-1) ?? ''
  if (path === undefined) return lower(name)
  try {
    return lower(decodeURIComponent(name))
  } catch {
    return lower((url ?? '').split('/').at(-1) ?? '') // a stray "%"
  }
}

/** What the living beats play: their addresses, and the names of the files that these lead to. */
const usedSounds = (beats: readonly BeatRecord[]): ReadonlySet<string> =>
  new Set(
    beats
      .filter(beat => isLive(beat) && beat.url)
      .flatMap(({ url = '' }) => [lower(url), urlFilename(url)])
      .filter(Boolean),
  )

/** Sound in an artist's folder that no beat uses. Fails when the folder cannot be listed. */
export async function findOrphanFilesForArtist(
  { artistId, artistName, r2FolderName }: ArtistRecord,
  beats: readonly BeatRecord[],
  used = usedSounds(beats),
  isWanted?: () => boolean,
): Promise<R2OrphanFile[]> {
  if (!r2FolderName) return []
  const { files } = await listR2({ prefix: `${r2FolderName}/`, suffix: '.mp3', isWanted })
  return files
    .filter(({ key, publicUrl }) => !used.has(lower(publicUrl)) && !used.has(urlFilename(key)))
    .map(file => ({ ...file, artistId, artistName, r2FolderName }))
}

/** The same for all artists. Fails when one of the folders cannot be listed. */
export async function findAllOrphanFiles(
  artists: readonly ArtistRecord[],
  beats: readonly BeatRecord[],
  isWanted?: () => boolean,
): Promise<R2OrphanFile[]> {
  const used = usedSounds(beats)
  const find = (artist: ArtistRecord) => findOrphanFilesForArtist(artist, beats, used, isWanted)
  return (await Promise.all(artists.filter(isLive).map(find))).flat()
}
