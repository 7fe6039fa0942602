// The people behind the beats: their table, their form, and choosing one of them.
export { ArtistEditor } from './ArtistEditor'
export { ArtistPicker } from './ArtistPicker'
export { ArtistsArea } from './ArtistsArea'
export { makeInitial, validateArtist } from './artistDraft'
export { beatsInUse, countLiveBeats } from './beatsOfArtists'
export { FieldArtistRef } from './FieldArtistRef'
