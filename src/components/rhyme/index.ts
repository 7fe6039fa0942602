// The grid with what stands around it.
export { RhymeVisualizer } from './RhymeVisualizer'
