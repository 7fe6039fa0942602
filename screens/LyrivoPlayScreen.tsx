/*
 * Plays a classic game in the shared beat game view, held to the play flow's width only under the
 * v2 design.
 */
import { BeatGameView, useClassicGame } from '@/components/game'
import { PLAY_FLOW_MAX_WIDTH, useDesignTokens } from '@/design'

/** One game over one beat. */
export function LyrivoPlayScreen() {
  const isV2 = useDesignTokens().name === 'v2'
  return <BeatGameView game={useClassicGame()} maxWidth={isV2 ? PLAY_FLOW_MAX_WIDTH : undefined} />
}
