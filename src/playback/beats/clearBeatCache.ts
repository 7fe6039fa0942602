import { engineSlot } from '../engines/engineSlot'
import { PlaybackManager } from '../PlaybackManager'
import { BeatFileStore } from './BeatFileStore'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'

/** Releases what is loaded, deletes every beat from the device and forgets that it was there. */
export async function clearBeatCache(): Promise<void> {
  try {
    await engineSlot.current?.releaseAll()
  } catch (error) {
    console.warn('Error stopping playback during clearCache', error)
  }
  PlaybackManager.forgetCurrentTrack()
  await BeatFileStore.clearBeatsDir()
  await DownloadedBeatsManager.clearAll()
}
