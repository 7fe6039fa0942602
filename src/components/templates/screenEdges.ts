import type { Edge } from 'react-native-safe-area-context'

/** The safe-area edges that a full screen keeps free. */
export const SCREEN_EDGES: readonly Edge[] = ['top', 'bottom']
