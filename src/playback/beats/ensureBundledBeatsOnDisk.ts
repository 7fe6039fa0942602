/*
 * Makes sure that the beats packed with the app lie on disk as playable, current files and are
 * flagged as downloaded. Calls that overlap share one pass over the beats. A pass that leaves a
 * beat out rejects, which starts the repeated attempts; the caller's promise resolves even so,
 * without waiting for them.
 */
import { keepAsking, Logger, messageOf } from '@/core'
import { packagedBeat } from '@/platform/packagedBeat'
import { BeatFileStore } from './BeatFileStore'
import { BeatSounds } from './BeatSounds'
import { BUNDLED_BEAT_METADATA } from './builtInBeats'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'

const TAG = '[BundledBeats]'

/** Each with the way to its sound. */
export const BUNDLED_BEATS = BUNDLED_BEAT_METADATA.map(beat => ({ ...beat, asset: packagedBeat.uri }))

let running: Promise<void> | null = null

/** Puts the built-in beats among the downloaded ones. One that fails is tried again until it is there. */
export const ensureBundledBeatsOnDisk = (): Promise<void> =>
  copyBeats().catch(() => void keepAsking(copyBeats, { hasFailed: true }))

function copyBeats(): Promise<void> {
  // Two passes at once would write the same files. The promise is dropped when it settles, so a
  // later call looks at the disk afresh.
  running ??= copyEach().finally(() => {
    running = null
  })
  return running
}

async function copyEach(): Promise<void> {
  let missing = 0
  for (const { asset, ...beat } of BUNDLED_BEATS) {
    const { beatId } = beat
    try {
      const path = BeatFileStore.getBeatPath(beatId)
      if (!(await BeatFileStore.holdsSound(path)) || (await BeatSounds.isOutdated(beatId))) {
        const uri = await asset()
        if (!uri) {
          Logger.warn(TAG, `No local uri resolved for ${beatId}`)
          missing++
          continue
        }
        await BeatSounds.unpack(beat, uri)
        Logger.info(TAG, `Materialized ${beatId} from app bundle`)
      }
      // Also reached when the file was already in order, which restores a flag that was lost.
      await DownloadedBeatsManager.markDownloaded(beatId)
    } catch (error) {
      Logger.warn(TAG, `Failed to materialize ${beatId}`, { error: messageOf(error) })
      missing++
    }
  }
  // Thrown only after the loop, so that one failing beat does not keep the others from being
  // copied.
  if (missing > 0) throw new Error('A built-in beat is missing')
}
