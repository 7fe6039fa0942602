import { type BeatRecord, Logger, messageOf } from '@/core'
import {
  BeatDownloads,
  BeatFileStore,
  DownloadedBeatsManager,
  NO_SOUND,
  PlaybackManager,
  QueueManager,
  trackAddress,
} from '@/playback'

const MISSING = {
  title: 'This beat cannot be played',
  message: 'Its file is not on this device any more. Pick the beat again to download it.',
}
const DAMAGED = 'This beat is damaged'

/** Whose file came damaged twice is damaged where it comes from. */
const fetchedAnew = new Set<string>()

/** What the player is told when a game's beat does not sound. A damaged file is fetched anew, once. */
export async function whySilent(): Promise<{ title: string; message: string }> {
  const track = QueueManager.getCurrentTrack()
  // The player skips a beat whose file is missing, and says nothing.
  if (!track || PlaybackManager.getCurrentTrack()?.beatId === track.beatId) return NO_SOUND
  const address = trackAddress(track)
  const isThere = address && (await BeatFileStore.exists(address).catch(() => false))
  if (!isThere) return MISSING
  const { beatId, url } = track
  if (!url || !beatId || fetchedAnew.has(beatId)) return { title: DAMAGED, message: 'Pick another one.' }
  fetchedAnew.add(beatId)
  await DownloadedBeatsManager.markNotDownloaded(beatId)
  BeatDownloads.fetchNow(track as BeatRecord).catch(error =>
    Logger.warn('[GameStartup]', 'A damaged beat could not be fetched anew', { error: messageOf(error) }),
  )
  return { title: DAMAGED, message: 'Its file is being loaded anew. Try again in a moment.' }
}
