// The beat library: what it lists, and what a player does with a beat.
export { type BeatAction, beatActions } from './beatActions'
export { chooseBeat, playFromList } from './chooseBeat'
