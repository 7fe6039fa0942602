import { useStore } from '@/design'
import { GameStateManager, useVisualizer } from '@/game'
import { SkiaVisualizer, type SkiaVisualizerProps, useGameColors } from '@/game/grid'

/** A game that is just starting its beat rests as well, but nobody has paused it. */
function useIsGamePaused(): boolean {
  const isPaused = useVisualizer(state => state.isPaused)
  const isTapMode = useVisualizer(state => state.isTapMode)
  const hasBegun = useStore(GameStateManager, GameStateManager.isPlaying)
  return isPaused && (isTapMode || hasBegun)
}

/** Follows the game, so that what stands around the grid is not drawn anew with every bar. */
export function PlayingGrid(grid: SkiaVisualizerProps) {
  return (
    <SkiaVisualizer
      {...grid}
      pattern={useVisualizer(state => state.pattern)}
      currentBarInt={useVisualizer(state => state.currentBarInt)}
      isPlaying={useVisualizer(state => state.isPlaying)}
      isTapMode={useVisualizer(state => state.isTapMode)}
      isPaused={useIsGamePaused()}
      gameColors={useGameColors()}
    />
  )
}
