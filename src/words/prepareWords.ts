import { clock } from '@/platform/clock'
import { ContentFilterManager } from './filter/ContentFilterManager'
import { FirebaseWordListProvider } from './keywords/FirebaseWordListProvider'
import { KeywordManager } from './keywords/KeywordManager'
import { LocalWordListProvider } from './keywords/LocalWordListProvider'
import { LocalWordPackProvider } from './keywords/LocalWordPackProvider'
import { CMUDictionaryProvider } from './rhymes/CMUDictionaryProvider'
import { RhymeManager } from './rhymes/RhymeManager'

const PATIENCE_MS = 12_000

/** Await this wherever words are needed first: rhymes, keywords and word lists are then there. */
export async function prepareWords(): Promise<void> {
  ContentFilterManager.initialize()
  await Promise.all([
    RhymeManager.ensure({ CMU: () => new CMUDictionaryProvider() }),
    KeywordManager.ensure({
      LocalWordPack: () => new LocalWordPackProvider(),
      FirebaseWordList: () => new FirebaseWordListProvider(),
      LocalWordList: () => new LocalWordListProvider(),
    }),
  ])
}

/** For screens: on a silent line they go on, and `PROVIDERS_READY` tells when there are words after all. */
export const awaitWords = (): Promise<void> => Promise.race([prepareWords(), clock.sleep(PATIENCE_MS)])
