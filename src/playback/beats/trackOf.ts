import type { BeatRecord } from '@/core'
import type { Track } from '../types'
import { BeatFileStore } from './BeatFileStore'

/** The queue's entry for a beat, whose sound lies among the downloaded ones unless said otherwise. */
export function trackOf(beat: BeatRecord, uri = BeatFileStore.getBeatPath(beat.beatId)): Track {
  const beatBpm = beat.beatBpm ?? beat.beatBPM
  const beatEndMs = beat.beatEndMs ?? beat.beatEnd
  return { ...beat, beatBpm, beatEndMs, uri, localPath: uri }
}
