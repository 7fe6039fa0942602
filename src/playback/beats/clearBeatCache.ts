import { PlaybackManager } from '../PlaybackManager'
import { BeatFileStore } from './BeatFileStore'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'

async function works(step: () => unknown, failure: string): Promise<boolean> {
  try {
    return (await step()) !== false
  } catch (error) {
    console.warn(failure, error)
    return false
  }
}

/**
 * Releases what is loaded, deletes every beat from the device and forgets that it was there.
 * Resolves to whether all of it worked.
 */
export async function clearBeatCache(): Promise<boolean> {
  // Beats can also be deleted while one of them still sounds.
  await works(() => PlaybackManager.unload(), 'Error stopping playback during clearCache')
  const isDeleted = await works(BeatFileStore.clearBeatsDir, 'Error deleting beats directory')
  const isForgotten = await works(
    () => DownloadedBeatsManager.clearAll(),
    'Error clearing download status cache',
  )
  return isDeleted && isForgotten
}
