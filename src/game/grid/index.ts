// The grid's drawing. It has a door of its own because the phone draws with a large library.

export { nextBar } from './bars'
export { DEFAULT_GAME_COLORS, type GameColors } from './colors'
export { loadGrid } from './loadGrid'
export { SkiaPatternGrid, type SkiaPatternGridProps } from './SkiaPatternGrid'
export { SkiaVisualizer, type SkiaVisualizerProps } from './SkiaVisualizer'
export { useNewWords } from './useBarSlots'
export { useGameColors } from './useGameColors'
