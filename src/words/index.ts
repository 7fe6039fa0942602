// Finds rhymes and keywords, hides unwanted words, keeps word lists. No React, no sound; the cloud's lists come through core.
export {
  bucketToLegacyDifficulty,
  type ComplexityResult,
  calculateComplexity,
  legacyDifficultyToBucket,
} from './complexity/calculateComplexity'
export { ContentFilterManager, type FilterCategoryInfo } from './filter/ContentFilterManager'
export type { FilterCategory } from './filter/filterLists'
export type { PartOfSpeech, WordInfo, WordSense } from './info/types'
export { WordInfoService } from './info/WordInfoService'
export { BaseKeywordProvider } from './keywords/BaseKeywordProvider'
export { FirebaseWordListProvider } from './keywords/FirebaseWordListProvider'
export { unwantedIn } from './keywords/HeldList'
export { KeywordManager, type KeywordManagerState } from './keywords/KeywordManager'
export { LocalWordListProvider } from './keywords/LocalWordListProvider'
export { LocalWordPackProvider } from './keywords/LocalWordPackProvider'
export { cloudLists, familyOf, listProviderOf } from './keywords/listProviders'
export type {
  Keyword,
  KeywordQuery,
  KeywordResult,
  PackSummary,
  PackWord,
  WordPack,
  WordPackSummary,
} from './keywords/types'
export { WordListProvider } from './keywords/WordListProvider'
export { LocalWordListStore } from './lists/LocalWordListStore'
export { slugifyName } from './lists/listIds'
export { listWord, plainWord } from './plainWord'
export { awaitWords, prepareWords } from './prepareWords'
export { BaseRhymeProvider } from './rhymes/BaseRhymeProvider'
export { CMUDictionaryProvider } from './rhymes/CMUDictionaryProvider'
export { hasDroppedG, inFull } from './rhymes/droppedG'
export {
  BASELINE_ZIPF_FLOOR,
  buildFamilyRhymePool,
  type FamilyRhymePool,
  getCommonalityBucket,
  isProperNoun,
  POOL_MAX,
  type PoolMatch,
} from './rhymes/familyRhymePool'
export { isVowel } from './rhymes/phonemes'
export { getLastToken } from './rhymes/pronunciations'
export { RhymeManager, type RhymeManagerState, type RhymeResult } from './rhymes/RhymeManager'
export { getLastStressedVowelIndex, getStressedVowelIndex } from './rhymes/rhymeKeys'
export { soundsAlike } from './rhymes/soundsAlike'
export type { RhymeMatch, RhymeQuery, RhymeType } from './rhymes/types'
