// What the player has done so far: days, bars, beats and genres.
export { StatsView } from './firstDesign/StatsView'
export { StatsViewV2 } from './StatsViewV2'
