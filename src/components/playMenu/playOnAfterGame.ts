import { playbackActions } from '@/components/playback'
import { EventBus, unawaited } from '@/core'
import { clock } from '@/platform/clock'
import { SoundHolder } from '@/playback'

const DELAY_MS = 1000
/** After these the player has decided for themselves. */
const DECISIONS = ['UI_ACTION_PAUSE', 'UI_ACTION_TOGGLE_PLAY_PAUSE'] as const

/** The beat of the last game goes on soon, wherever the player is by then. */
export function playOnAfterGame(): void {
  const end = () => {
    cancel()
    for (const stop of stops) stop()
  }
  const cancel = clock.after(DELAY_MS, () => {
    end()
    if (SoundHolder.getState() === 'player') unawaited(playbackActions.play())
  })
  const stops = DECISIONS.map(decision => EventBus.on(decision, end))
}
