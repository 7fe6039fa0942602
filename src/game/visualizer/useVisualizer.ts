import { useSyncExternalStore } from 'react'
import { VisualizerManager, type VisualizerState } from './VisualizerManager'

/** One value of what the grid shows. Pick a value, never a new record. */
export function useVisualizer<T>(pick: (state: VisualizerState) => T): T {
  return useSyncExternalStore(VisualizerManager.subscribe, () => pick(VisualizerManager.getState()))
}
