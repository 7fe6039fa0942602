// The grid with what stands around it.
export { LiveGrid, liveGridHeight, roomAboveRows } from './LiveGrid'
export { RhymeVisualizer } from './RhymeVisualizer'
