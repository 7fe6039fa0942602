// What only developers see.

export { BackLink } from './BackLink'
export { ColorPaletteToggle } from './ColorPaletteToggle'
export { COLOR_CATEGORIES } from './colorAudit'
export { DesignVersionToggle } from './DesignVersionToggle'
export { DevModeTitle } from './DevModeTitle'
export { DevRouteLinks } from './DevRouteLinks'
export { DevTools } from './DevTools'
export { HostedDocument } from './HostedDocument'
