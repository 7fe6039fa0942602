// The home menu.
export { Hero } from './Hero'
export { HomeShelf } from './HomeShelf'
export { isSyncBeatLoaded, replaceSyncBeat } from './replaceSyncBeat'
export { type ToolRoute, ToolsSheet } from './ToolsSheet'
