// Keywords with their rhymes, drawn at random outside of a game.
export { SettingsSheet } from './firstDesign/SettingsSheet'
export { type RandomWordsView, useRandomWords } from './useRandomWords'
export { WordGrid } from './WordGrid'
