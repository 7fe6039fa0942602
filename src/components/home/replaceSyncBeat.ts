import { playbackActions } from '@/components/playback'
import { type BeatRecord, FirestoreService } from '@/core'
import { BeatFileStore, DownloadedBeatsManager, PlaybackManager, type Track } from '@/playback'

const SYNC_BEAT_ID = '__sync_beat__'

const isSyncBeatLoaded = () => PlaybackManager.getCurrentTrack()?.beatId === SYNC_BEAT_ID

function toTrack(beat: BeatRecord): Track {
  const uri = BeatFileStore.getBeatPath(beat.beatId)
  const beatBpm = beat.beatBpm ?? (beat.beatBPM as number | undefined)
  const beatEndMs = beat.beatEndMs ?? (beat.beatEnd as number | undefined)
  return { ...beat, uri, localPath: uri, beatBpm, beatEndMs } as Track
}

/** The calibration may leave its looped beat behind: the player's own beats then take its place. */
export async function replaceSyncBeat(): Promise<void> {
  if (!isSyncBeatLoaded()) return
  let tracks: Track[] = []
  try {
    const beats = await FirestoreService.fetchBeatCatalogWithCache()
    tracks = beats.filter(({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId)).map(toTrack)
  } catch (error) {
    console.warn('[HomeMenuV2] Fallback beat load failed:', error)
  }
  if (!isSyncBeatLoaded()) return // the player has chosen another beat meanwhile
  if (tracks.length) {
    const startIndex = Math.floor(Math.random() * tracks.length)
    void playbackActions.setQueue(tracks, { startIndex, autoPlay: true })
  } else {
    playbackActions.clearQueue()
    await playbackActions.stop()
  }
}
