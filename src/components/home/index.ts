// The home menu.
export { Hero } from './Hero'
export { HomeShelf } from './HomeShelf'
export { type ToolRoute, ToolsSheet } from './ToolsSheet'
