import { ConsoleData, type ConsoleState, NOT_LOADED } from '@/admin/data'
import { CONSOLE_TAG } from '@/admin/kit'
import { type ArtistRecord, type BeatRecord, Logger, messageOf, Store } from '@/core'
import { transition } from '@/platform/transition'
import { findAllOrphanFiles, type R2OrphanFile } from './orphans'
import { listR2 } from './r2Client'

/** Whether an artist's folder holds the signed document. Without an answer of the store it is unknown. */
export type RightsStatus = 'present' | 'absent' | 'exempt' | 'no-folder' | 'unknown'

interface MediaState {
  /** Null until the store has answered. */
  rootFolders: readonly string[] | null
  /** Sound that no beat uses. */
  orphanFiles: readonly R2OrphanFile[]
  /** By the artist's id; nothing before the first check is done. */
  rights: Readonly<Record<string, RightsStatus>>
}

const NOTHING: MediaState = { rootFolders: null, orphanFiles: [], rights: {} }

/** Compares the media store with the records, as long as somebody looks at them. */
class MediaChecksManager extends Store<MediaState> {
  private artists: readonly ArtistRecord[] = NOT_LOADED
  private beats: readonly BeatRecord[] = NOT_LOADED
  private stop = () => {}

  constructor() {
    super(CONSOLE_TAG, NOTHING)
    const { subscribe } = this
    this.subscribe = listener => {
      const unsubscribe = subscribe(listener)
      if (this.listeners.size === 1) this.stop = ConsoleData.subscribe(this.check)
      return () => {
        unsubscribe()
        if (this.listeners.size === 0) this.rest()
      }
    }
  }

  private rest() {
    this.stop()
    this.artists = NOT_LOADED
    this.beats = NOT_LOADED
  }

  private check = ({ artists, beats }: ConsoleState) => {
    if (artists === NOT_LOADED) return
    const [hasNewArtists, hasNewBeats] = [artists !== this.artists, beats !== this.beats]
    this.artists = artists
    this.beats = beats
    if (hasNewArtists) void this.checkArtists(artists)
    if ((hasNewArtists || hasNewBeats) && beats !== NOT_LOADED) void this.checkFiles(artists, beats)
  }

  private async checkArtists(artists: readonly ArtistRecord[]) {
    const isWanted = () => artists === this.artists
    await transition.finished() // the table that asks is to be seen first
    if (!isWanted()) return
    // When this one fails, thousands of others would too.
    const root = await listR2().catch(error =>
      Logger.warn(CONSOLE_TAG, 'R2 root list failed', messageOf(error)),
    )
    if (!isWanted()) return
    if (root) this.change({ rootFolders: root.folders })
    const entries = await Promise.all(
      artists.map(async artist => [artist.artistId, await rightsOf(artist, root !== undefined, isWanted)]),
    )
    if (isWanted()) this.change({ rights: { ...this.state.rights, ...Object.fromEntries(entries) } })
  }

  private async checkFiles(artists: readonly ArtistRecord[], beats: readonly BeatRecord[]) {
    const isWanted = () => artists === this.artists && beats === this.beats
    await transition.finished()
    if (!isWanted()) return
    try {
      await listR2()
      const orphanFiles = await findAllOrphanFiles(artists, beats, isWanted)
      if (isWanted()) this.change({ orphanFiles })
    } catch (error) {
      if (isWanted()) Logger.warn(CONSOLE_TAG, 'Orphan MP3 scan failed', messageOf(error))
    }
  }
}

async function rightsOf(
  { artistId, licenseRequired, r2FolderName }: ArtistRecord,
  isReachable: boolean,
  isWanted: () => boolean,
): Promise<RightsStatus> {
  if (licenseRequired === false) return 'exempt'
  if (!r2FolderName) return 'no-folder'
  if (!isReachable) return 'unknown'
  try {
    const { files } = await listR2({ prefix: `${r2FolderName}/`, suffix: '.pdf', isWanted })
    return files.length > 0 ? 'present' : 'absent'
  } catch (error) {
    if (isWanted()) Logger.warn(CONSOLE_TAG, `PDF check failed for ${artistId}`, messageOf(error))
    return 'unknown'
  }
}

export const MediaChecks = new MediaChecksManager()

/** Whose beats may come out. */
export const clearedArtists = (rights: MediaState['rights']): ReadonlySet<string> =>
  new Set(Object.keys(rights).filter(id => rights[id] === 'present' || rights[id] === 'exempt'))
