// Parts of screens, by area.
export { Overlays } from './catalogue/Overlays'
export { SecondDesignControls } from './catalogue/SecondDesignControls'
export { ColorPaletteToggle } from './dev/ColorPaletteToggle'
export { DesignVersionToggle } from './dev/DesignVersionToggle'
export { HostedDocument } from './dev/HostedDocument'
export { SCREEN_EDGES } from './templates/screenEdges'
