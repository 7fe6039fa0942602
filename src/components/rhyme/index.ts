// The grid with what stands around it.
export { LiveGrid, liveGridHeight } from './LiveGrid'
export { RhymeVisualizer } from './RhymeVisualizer'
