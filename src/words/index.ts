// Finds rhymes and keywords, hides unwanted words, keeps word lists. No React, no sound, no network.
export { getStressedVowelIndex } from './rhymes/rhymeKeys'
