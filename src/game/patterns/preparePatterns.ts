import { FirebasePatternProvider } from './FirebasePatternProvider'
import { PatternManager } from './PatternManager'

/** Await this wherever rhyme patterns are needed first. */
export const preparePatterns = () =>
  PatternManager.ensure({ FirebasePattern: () => new FirebasePatternProvider() })
