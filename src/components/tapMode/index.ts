// A game without a beat: words at a tempo that the player taps.
export { TapPanel } from './TapPanel'
export { useTapPlay } from './useTapPlay'
