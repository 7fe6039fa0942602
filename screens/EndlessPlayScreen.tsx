import { useEndlessGame } from '@/components/endless'
import { BeatGameView } from '@/components/game'
import { useDesignTokens, useShowSkipButtons } from '@/design'

/** Games without end: each is followed by one over the next beat. */
export function EndlessPlayScreen() {
  useShowSkipButtons(useDesignTokens().name === 'v2')
  const game = useEndlessGame()
  return <BeatGameView game={game} isChanging={game.isChanging} />
}
