// The rhyme dictionary: the body of its screen in both designs, and its dialog over every other screen.
export { ClassicDictionary } from './classic/ClassicDictionary'
export { DictionaryCoreV2 } from './DictionaryCoreV2'
export { useRhymeEngine } from './lookup/useRhymeEngine'
export { MagicDictionaryHost } from './MagicDictionaryHost'
