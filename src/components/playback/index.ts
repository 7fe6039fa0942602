// Starts the managers, mirrors what they say and gives screens their actions.
export { type BeatPlace, fetchBeat, fetchBeats } from './fetchBeat'
export { joinOnArrival } from './joinOnArrival'
export { beginChoice, startsOnArrival } from './newestChoice'
export { type PlaybackProviderState, PlaybackState } from './PlaybackState'
export { changePace, toggleHalfTime } from './pace'
export { playbackActions } from './playbackActions'
export { startManagers } from './startManagers'
export { startUp } from './startUp'
export { useCurrentTrack } from './useCurrentTrack'
export {
  useIsBusy,
  useIsChosen,
  useIsCurrentTrack,
  useIsDownloaded,
  useIsFavorite,
  useIsOn,
  usePlayback,
  usePlaybackPosition,
  usePlaybackState,
} from './usePlayback'
