// The beat library: what it lists, and what a player does with a beat.

export { ArtistBioV2 } from './artist/ArtistBioV2'
export { BeatLibraryV2 } from './BeatLibraryV2'
export { ArtistBio } from './firstDesign/ArtistBio'
export { BeatLibrary } from './firstDesign/BeatLibrary'
export { VibePicker } from './firstDesign/VibePicker'
export { BeatMenuHost } from './menu/BeatMenuHost'
export { QueueContent } from './queue/QueueContent'
export { VibePickerV2 } from './vibes/VibePickerV2'
