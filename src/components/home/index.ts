// The home menu.
export { HomeShelf } from './HomeShelf'
export { replaceSyncBeat } from './replaceSyncBeat'
export { type ToolRoute, ToolsSheet } from './ToolsSheet'
