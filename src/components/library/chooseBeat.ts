import {
  type BeatPlace,
  beginChoice,
  fetchBeat,
  playbackActions,
  startsOnArrival,
} from '@/components/playback'
import type { BeatRecord } from '@/core'
import type { ScreenProps } from '@/design'
import { DownloadedBeatsManager, PlaybackManager, SoundHolder, trackOf } from '@/playback'

const isOnDevice = ({ beatId }: BeatRecord) => DownloadedBeatsManager.isDownloaded(beatId)

/**
 * Plays the beat, fetching it first where it is not on the device. `start` says what the queue becomes; a beat that
 * arrives after "Pause" does not sound yet.
 */
export async function chooseBeat(
  beat: BeatRecord,
  start: (beat: BeatRecord, sounds: boolean) => Promise<void>,
  place?: BeatPlace,
): Promise<void> {
  const isWanted = beginChoice(isOnDevice(beat) ? null : beat.beatId)
  const wasCurrent = PlaybackManager.getCurrentTrack()?.beatId === beat.beatId
  if (!isOnDevice(beat)) {
    if (!(await fetchBeat(beat, isWanted, place))) return
    await SoundHolder.untilPlayer()
  }
  if (!wasCurrent && isWanted()) await start(beat, startsOnArrival())
}

/** The list's beats that are on the device become the queue. */
export async function playFromList(
  beat: BeatRecord,
  list: readonly BeatRecord[],
  sounds: boolean,
): Promise<void> {
  const tracks = list.filter(isOnDevice).map(entry => trackOf(entry))
  const startIndex = tracks.findIndex(({ beatId }) => beatId === beat.beatId)
  await playbackActions.setQueue(tracks, { startIndex })
  if (sounds) await playbackActions.play()
  void playbackActions.preloadGameplayTrack(tracks[startIndex]?.uri)
}

/** The next game is played over it, whatever is still on its way. */
export function takePlayingBeat(
  navigation: Pick<ScreenProps<'BeatLibrary'>['navigation'], 'navigate'>,
): void {
  beginChoice()
  navigation.navigate('PlayMenu')
}
