// The home menu.
export { Centre } from './Centre'
export { HomeShelf } from './HomeShelf'
export { type ToolRoute, ToolsSheet } from './ToolsSheet'
export { TopBar } from './TopBar'
