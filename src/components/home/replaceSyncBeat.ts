import { playbackActions } from '@/components/playback'
import { BeatCatalogue } from '@/game'
import { DownloadedBeatsManager, PlaybackManager, trackOf } from '@/playback'

const SYNC_BEAT_ID = '__sync_beat__'

export const isSyncBeatLoaded = () => PlaybackManager.getCurrentTrack()?.beatId === SYNC_BEAT_ID

/** The calibration may leave its looped beat behind: the player's own beats then take its place. */
export async function replaceSyncBeat(): Promise<void> {
  const { published } = await BeatCatalogue.load()
  const tracks = published
    .filter(({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId))
    .map(beat => trackOf(beat))
  if (!isSyncBeatLoaded()) return // the player has chosen another beat meanwhile
  if (tracks.length) {
    const startIndex = Math.floor(Math.random() * tracks.length)
    void playbackActions.setQueue(tracks, { startIndex, autoPlay: true })
  } else {
    playbackActions.clearQueue()
    await playbackActions.stop()
  }
}
