import {
  BeatDownloads,
  BeatFileStore,
  NO_SOUND,
  PlaybackManager,
  QueueManager,
  trackAddress,
} from '@/playback'
import { BeatCatalogue } from '../beats/BeatCatalogue'

const MISSING = {
  title: 'This beat cannot be played',
  message: 'Its file is not on this device any more. Pick the beat again to download it.',
}
const DAMAGED = 'This beat is damaged'

/** What the player is told when a beat does not sound. A damaged file is fetched anew, once. */
export async function whySilent(): Promise<{ title: string; message: string }> {
  const track = QueueManager.getCurrentTrack()
  if (!track || PlaybackManager.getCurrentTrack()?.beatId === track.beatId) return NO_SOUND
  const address = trackAddress(track)
  const isThere = address && (await BeatFileStore.exists(address).catch(() => false))
  if (!isThere) return MISSING
  const beat = BeatCatalogue.find(track.beatId)
  const comesAnew = beat !== undefined && (await BeatDownloads.replaceDamaged(beat))
  const message = comesAnew ? 'Its file is being loaded anew. Try again in a moment.' : 'Pick another one.'
  return { title: DAMAGED, message }
}
