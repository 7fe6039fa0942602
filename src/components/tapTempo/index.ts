// The tempo of a game without a beat: tapped, stepped or typed.
export { BpmTapperRectangle } from './BpmTapperRectangle'
export { ManualBpmDialog } from './ManualBpmDialog'
export { useTapTempo } from './useTapTempo'
