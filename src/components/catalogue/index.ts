// The first design with live examples: its templates, controls, tokens and icons.
export { Compound } from './Compound'
export { DEMOS, type DemoName } from './demos'
export { Foundations } from './Foundations'
export { PlayerControls } from './PlayerControls'
export { Primitives } from './Primitives'
export { ResponsiveNotes } from './ResponsiveNotes'
export { CatalogueCard, SectionDivider } from './Section'
export { Templates } from './Templates'
