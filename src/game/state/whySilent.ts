/*
 * Works out which title and message explain a beat that stays silent. The checks go from the
 * engine to the queue to the file on the device, and the first that fits decides the answer.
 */
import {
  BeatDownloads,
  BeatFileStore,
  engineFor,
  engineSlot,
  NO_SOUND,
  NoOtherBeatLoads,
  PlaybackManager,
  QueueManager,
  trackAddress,
} from '@/playback'
import { BeatCatalogue } from '../beats/BeatCatalogue'

const MISSING = {
  title: 'This beat cannot be played',
  message: 'Its file is not on this device any more. Pick the beat again to download it.',
}
const NO_OTHER = {
  title: 'No other beat can be played',
  message: 'Their files are missing or damaged. Pick a beat to download it again.',
}
const NO_ENGINE = {
  title: 'Your browser did not get the beat ready',
  message: 'Start the game again: the beat is then played in another way.',
}
const DAMAGED = 'This beat is damaged'

/** What the player is told when a beat does not sound. A damaged file is fetched anew, once. */
export async function whySilent(error?: unknown): Promise<{ title: string; message: string }> {
  const { current } = engineSlot
  if (current?._engineName === 'buffer' && current !== engineFor(true)) return NO_ENGINE
  if (error instanceof NoOtherBeatLoads) return NO_OTHER
  const track = QueueManager.getCurrentTrack()
  // With nothing queued, or with the queued beat loaded, the file is not the cause, so the general
  // answer goes out and the file store is not asked.
  if (!track || PlaybackManager.getCurrentTrack()?.beatId === track.beatId) return NO_SOUND
  const address = trackAddress(track)
  // A lookup that rejects counts as a missing file, so the player still gets a message.
  const isThere = address && (await BeatFileStore.exists(address).catch(() => false))
  if (!isThere) return MISSING
  const beat = BeatCatalogue.find(track.beatId)
  const comesAnew = beat !== undefined && (await BeatDownloads.replaceDamaged(beat))
  const message = comesAnew ? 'Its file is being loaded anew. Try again in a moment.' : 'Pick another one.'
  return { title: DAMAGED, message }
}
