import { playbackActions } from '@/components/playback'
import { hidePlayer, showPlayer } from '@/components/player'
import { BeatPlayerOrchestrator, QueueManager, type Track } from '@/playback'

/** The sound that the studio has put into the player. */
let previewed: string | undefined

/** Plays one beat in place of everything else. Answers false when its sound cannot be had. */
export async function previewBeat(track: Track, positionMs: number): Promise<boolean> {
  previewed = track.uri
  hidePlayer()
  await playbackActions.setQueue([track])
  try {
    if (!(await BeatPlayerOrchestrator.loadCurrentTrack({ skipsIntro: false }))) return false
    await playbackActions.playAtPosition(positionMs)
    return true
  } catch {
    return false // logged by the player
  }
}

/** Leaves the player empty, unless somebody has chosen other music meanwhile. */
export function endPreview(): void {
  showPlayer()
  if (QueueManager.getCurrentTrack()?.uri === previewed) void playbackActions.unload().catch(() => {}) // logged by the player
  previewed = undefined
}
