/*
 * Offers two replays and the way to the menu as buttons, with all actions handed in by the caller.
 */
import { ThemedButton } from '@/design'
import type { useGameEnd } from '../useGameEnd'

/**
 * Taken from what the hook returns, so a changed action there fails to compile here.
 */
export interface WaysOnProps
  extends Pick<ReturnType<typeof useGameEnd>, 'replaySameWords' | 'replayNewWords' | 'backToMenu'> {
  backLabel: string
}

/** What can follow a game. */
export const WaysOn = ({ replaySameWords, replayNewWords, backToMenu, backLabel }: WaysOnProps) => (
  <>
    <ThemedButton shape="pill" onPress={replaySameWords}>
      Replay (same words)
    </ThemedButton>
    <ThemedButton shape="pill" onPress={replayNewWords}>
      Replay (new words)
    </ThemedButton>
    <ThemedButton variant="secondary" shape="pill" onPress={backToMenu}>
      {backLabel}
    </ThemedButton>
  </>
)
