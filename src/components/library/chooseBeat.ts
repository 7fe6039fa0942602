import { type BeatPlace, beginChoice, fetchBeat, playbackActions } from '@/components/playback'
import type { BeatRecord } from '@/core'
import { DownloadedBeatsManager, PlaybackManager, trackOf } from '@/playback'

const isOnDevice = ({ beatId }: BeatRecord) => DownloadedBeatsManager.isDownloaded(beatId)

/** Plays the beat, fetching it first where it is not on the device. `start` says what the queue becomes. */
export async function chooseBeat(
  beat: BeatRecord,
  start: (beat: BeatRecord) => Promise<void>,
  place?: BeatPlace,
): Promise<void> {
  const isWanted = beginChoice(isOnDevice(beat) ? null : beat.beatId)
  const wasCurrent = PlaybackManager.getCurrentTrack()?.beatId === beat.beatId
  if (!isOnDevice(beat) && !(await fetchBeat(beat, isWanted, place))) return
  if (!wasCurrent && isWanted()) await start(beat)
}

/** The list's beats that are on the device become the queue. */
export async function playFromList(beat: BeatRecord, list: readonly BeatRecord[]): Promise<void> {
  const tracks = list.filter(isOnDevice).map(entry => trackOf(entry))
  const startIndex = tracks.findIndex(({ beatId }) => beatId === beat.beatId)
  await playbackActions.setQueue(tracks, { startIndex })
  await playbackActions.play()
  void playbackActions.preloadGameplayTrack(tracks[startIndex]?.uri)
}
