// Every colour of the second design, raw and as screens use it.

export { RampGroup, RawGroup, ResolvedGroup } from './Groups'
export { PaletteBar } from './PaletteBar'
export { GROUND } from './readableOn'
export { rampsOf, rawGroups, resolvedGroups } from './tokenGroups'
