// The player that stays above all screens, and the cards that screens place themselves.
export { ArtistImage } from './controls/ArtistImage'
export { BeatBarIndicator } from './controls/BeatBarIndicator'
export { Portrait } from './controls/Portrait'
export { QuickAccessButtons } from './controls/QuickAccessButtons'
export { BAR_HEIGHT, SeekBar } from './controls/SeekBar'
export { SeekBarButtons } from './controls/SeekBarButtons'
export { Timeline } from './controls/Timeline'
export { TrackInfo } from './controls/TrackInfo'
export { FootPlayer } from './FootPlayer'
export { hidePlayer, Player, showPlayer } from './Player'
export {
  useDisablePausedExpand,
  useExtraBottomOffset,
  usePlayerBottomPadding,
  usePlayerBottomTight,
  usePlayerSize,
  useShowSkipButtons,
} from './PlayerStage'
export type { PlayerSize } from './playerSize'
export { formatTime } from './trackText'
export { getVariantForSize, PLAYER_VARIANTS, registerVariant } from './variants'
export { HomeMenuVariantV2 } from './variants/CardV2'
export { HomeMenuVariant, WebSidebarVariant } from './variants/CompactCardRow'
