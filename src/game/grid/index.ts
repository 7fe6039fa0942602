// The grid's drawing. It has a door of its own because the phone draws with a large library.

export { DEFAULT_GAME_COLORS, type GameColors } from './colors'
export { loadGrid } from './loadGrid'
export { computeLayout } from './measures'
export { SkiaPatternGrid, type SkiaPatternGridProps } from './SkiaPatternGrid'
export { SkiaVisualizer, type SkiaVisualizerProps } from './SkiaVisualizer'
export { type WordBox, WordHit } from './WordHit'
