import { useStore } from '@/design'
import { VisualizerManager, type VisualizerState } from './VisualizerManager'

/** One value of what the grid shows. Pick a value, never a new record. */
export function useVisualizer<T>(pick: (state: VisualizerState) => T): T {
  return useStore(VisualizerManager, pick)
}
