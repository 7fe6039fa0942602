// What the player has done so far: days, bars, beats and genres.
export { StatsView } from './firstDesign/StatsView'
export { MetricRow } from './MetricRow'
export { StatsViewV2 } from './StatsViewV2'
