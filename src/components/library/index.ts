// The beat library: what it lists, and what a player does with a beat.

export { ArtistBioV1 } from './artist/ArtistBioV1'
export { ArtistBioV2 } from './artist/ArtistBioV2'
export { BeatLibraryV1 } from './BeatLibraryV1'
export { BeatLibraryV2 } from './BeatLibraryV2'
export { type BeatAction, beatActions } from './beatActions'
export { chooseBeat, playFromList } from './chooseBeat'
export { BeatMenuHost } from './menu/BeatMenuHost'
export { QueueContent } from './queue/QueueContent'
export { VibePickerV1 } from './vibes/VibePickerV1'
export { VibePickerV2 } from './vibes/VibePickerV2'
