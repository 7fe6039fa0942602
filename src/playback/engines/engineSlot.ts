import type { EngineSlot } from '../types'

/**
 * The engine in use. Whoever plays reads it on every call, so that a swap takes effect at once. Filled by
 * `startManagers`: statistics ask it too, and the first page would bring the engines along.
 */
export const engineSlot: EngineSlot = { current: null }
