import { useStore } from '@/design'
import { GameStateManager, VisualizerManager } from '@/game'
import { SkiaVisualizer, type SkiaVisualizerProps, useGameColors } from '@/game/grid'

/** A game that is just starting its beat rests as well, but nobody has paused it. */
function useIsGamePaused(): boolean {
  const isPaused = useStore(VisualizerManager, state => state.isPaused)
  const isTapMode = useStore(VisualizerManager, state => state.isTapMode)
  const hasBegun = useStore(GameStateManager, GameStateManager.isPlaying)
  return isPaused && (isTapMode || hasBegun)
}

/** Follows the game, so that what stands around the grid is not drawn anew with every bar. */
export function PlayingGrid(grid: SkiaVisualizerProps) {
  return (
    <SkiaVisualizer
      {...grid}
      pattern={useStore(VisualizerManager, state => state.pattern)}
      currentBarInt={useStore(VisualizerManager, state => state.currentBarInt)}
      isPlaying={useStore(VisualizerManager, state => state.isPlaying)}
      isTapMode={useStore(VisualizerManager, state => state.isTapMode)}
      isPaused={useIsGamePaused()}
      gameColors={useGameColors()}
    />
  )
}
