import { playbackActions } from '@/components/playback'
import { hidePlayer, showPlayer } from '@/components/player'
import { unawaited } from '@/core'
import { BeatPlayerOrchestrator, QueueManager, type Track } from '@/playback'

/** What the studio has put into the player. */
let previewed: Track | null = null

/** Plays one beat in place of everything else. Answers false when its sound cannot be had, though still wanted. */
export async function previewBeat(track: Track, positionMs: number): Promise<boolean> {
  previewed = track
  const isLeft = () => previewed !== track
  hidePlayer()
  await playbackActions.setQueue([track])
  try {
    const isLoaded = await BeatPlayerOrchestrator.loadCurrentTrack({ skipsIntro: false })
    if (!isLoaded || isLeft()) return isLeft()
    await playbackActions.playAtPosition(positionMs)
    return true
  } catch {
    return isLeft() // logged by the player
  }
}

/** Leaves the player empty, unless somebody has chosen other music meanwhile. */
export function endPreview(): void {
  showPlayer()
  if (QueueManager.getCurrentTrack()?.uri === previewed?.uri) unawaited(playbackActions.unload())
  previewed = null
}
