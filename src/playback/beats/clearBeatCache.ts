import { PlaybackManager } from '../PlaybackManager'
import { BeatFileStore } from './BeatFileStore'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'

/** Releases what is loaded, deletes every beat from the device and forgets that it was there. */
export async function clearBeatCache(): Promise<void> {
  try {
    await PlaybackManager.unload()
  } catch (error) {
    console.warn('Error stopping playback during clearCache', error)
  }
  await BeatFileStore.clearBeatsDir()
  await DownloadedBeatsManager.clearAll()
}
