import { Logger, messageOf } from '@/core'
import { packagedBeat } from '@/platform/packagedBeat'
import { BeatFileStore } from './BeatFileStore'
import { BUNDLED_BEAT_IDS } from './catalogue'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'

const TAG = '[BundledBeats]'

let running: Promise<void> | null = null

/** Puts the built-in beats among the downloaded ones. One that fails is tried again when it is next needed. */
export function ensureBundledBeatsOnDisk(): Promise<void> {
  running ??= copyBeats().finally(() => {
    running = null
  })
  return running
}

async function copyBeats(): Promise<void> {
  for (const beatId of BUNDLED_BEAT_IDS) {
    try {
      const path = BeatFileStore.getBeatPath(beatId)
      if (!(await BeatFileStore.holdsSound(path))) {
        const uri = await packagedBeat.uri()
        if (!uri) {
          Logger.warn(TAG, `No local uri resolved for ${beatId}`)
          continue
        }
        await BeatFileStore.copyFile(uri, path)
        Logger.info(TAG, `Materialized ${beatId} from app bundle`)
      }
      await DownloadedBeatsManager.markDownloaded(beatId)
    } catch (error) {
      Logger.warn(TAG, `Failed to materialize ${beatId}`, { error: messageOf(error) })
    }
  }
}
