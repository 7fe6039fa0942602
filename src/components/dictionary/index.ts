// The rhyme dictionary: the body of its screen in both designs, and its dialog over every other screen.

export { DictionaryCoreV2 } from './DictionaryCoreV2'
export { RhymeDictionaryView } from './firstDesign/RhymeDictionaryView'
export { useRhymeEngine } from './lookup/useRhymeEngine'
export { MagicDictionaryHost } from './MagicDictionaryHost'
