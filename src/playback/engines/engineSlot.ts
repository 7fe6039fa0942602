import type { EngineSlot } from '../types'
import { streamEngine } from './StreamEngine'

/** The engine in use. Whoever plays reads it on every call, so that a swap takes effect at once. */
export const engineSlot: EngineSlot = { current: streamEngine }
