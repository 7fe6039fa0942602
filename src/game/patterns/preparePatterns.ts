import { FirebasePatternProvider } from './FirebasePatternProvider'
import { PatternManager } from './PatternManager'

/** Await this wherever rhyme patterns are needed first. */
export const preparePatterns = () =>
  PatternManager.ensure({ FirebasePattern: () => new FirebasePatternProvider() })

/** Whether the cloud has it no more. One that is unknown here may just have come out. */
export async function hasPatternGone(id: string): Promise<boolean> {
  if (PatternManager.getPattern(id)) return false
  const provider = PatternManager.getProviderByName('FirebasePattern')
  if (!(provider instanceof FirebasePatternProvider)) return false
  const isRead = await provider.refresh().then(
    () => true,
    () => false, // logged there
  )
  return isRead && !provider.getPattern(id)
}
