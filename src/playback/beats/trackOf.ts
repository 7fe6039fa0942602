import type { BeatRecord } from '@/core'
import type { Track } from '../types'
import { BeatFileStore } from './BeatFileStore'

/** The queue's entry for a beat that lies on the device. */
export function trackOf(beat: BeatRecord): Track {
  const uri = BeatFileStore.getBeatPath(beat.beatId)
  return { ...beat, uri, localPath: uri }
}
