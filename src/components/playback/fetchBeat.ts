import { type BeatRecord, messageOf } from '@/core'
import { getEffectiveDesignVersion } from '@/design'
import { BeatCatalogue } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { FileTooLarge, isStorageFull, NotOnServer } from '@/platform/files'
import { BeatDownloadQueueManager, BeatDownloads, SoundHolder, type Track } from '@/playback'
import { beginChoice, ChosenBeat } from './newestChoice'

function reasonOf(error: unknown): string {
  if (isStorageFull(error))
    return 'There is no room left on this device. Remove some downloads, then try again.'
  if (error instanceof FileTooLarge) return 'Its file is larger than any beat.'
  if (error instanceof NotOnServer) return 'It is not available at the moment. Try again later.'
  return 'Check your connection, then try again.'
}

/** Two may wait for the same beat, of which each asks for it in another way. */
const known = new WeakSet<object>()

/** Answers whether the player hears of it, or has heard. */
function tell(beat: BeatRecord, error: object): boolean {
  if (messageOf(error) === 'QueueCleared') return false // nobody waits any more
  if (known.has(error)) return true
  known.add(error)
  const title = `“${beat.beatTitle || 'This beat'}” could not be downloaded`
  // It would cover a running game.
  void SoundHolder.untilPlayer().then(() => dialogs.tell(title, reasonOf(error)))
  return true
}

/** What the console says of each screen's failures. */
const FAILURES = { BeatLibrary: 'beat-select download failed', ArtistBio: 'Download failed' }
export type BeatPlace = keyof typeof FAILURES

/**
 * Brings a beat onto the device and answers whether it is there. `isWaitedFor` says whether the player still waits to
 * hear it, and only then hears of a failure.
 */
export async function fetchBeat(
  beat: BeatRecord,
  isWaitedFor?: () => boolean,
  place: BeatPlace = 'BeatLibrary',
): Promise<boolean> {
  try {
    await BeatDownloads.fetchNow(beat, isWaitedFor !== undefined)
    return true
  } catch (error) {
    const version = getEffectiveDesignVersion() === 'v2' ? 'V2' : ''
    console.warn(`[${place}${version}] ${FAILURES[place]}`, beat.beatId, messageOf(error))
    if (isWaitedFor?.() !== false) tell(beat, error as object)
    return false
  } finally {
    if (ChosenBeat.getState() === beat.beatId) ChosenBeat.set(null)
  }
}

/** Brings them one after another. The player hears of the first that fails. */
export function fetchBeats(beats: readonly BeatRecord[]): void {
  BeatDownloads.fetchAll(beats)
  let isTold = false
  for (const beat of beats) {
    void BeatDownloadQueueManager.awaitBeat(beat.beatId).catch(error => {
      if (!isTold) isTold = tell(beat, error)
    })
  }
}

/** A press on a beat whose file was removed brings it back first. Answers whether it may sound now. */
export async function bringBack(track: Track | null | undefined, isWanted = beginChoice()): Promise<boolean> {
  if (!track) return false
  const beat = BeatCatalogue.find(track.beatId) ?? (track as BeatRecord)
  if (!(await fetchBeat(beat, isWanted))) return false
  await SoundHolder.untilPlayer()
  return isWanted()
}
