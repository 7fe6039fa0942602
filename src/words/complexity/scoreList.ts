import { shortSteps } from '@/platform/clock'
import type { PackScore } from '../keywords/types'
import { bucketToLegacyDifficulty, ComplexityTally } from './calculateComplexity'

const rest = shortSteps()

/** Scores a list in short steps; no answer while no rhyme provider is ready. */
export async function scoreList(entries: readonly { word: string }[]): Promise<PackScore | undefined> {
  const tally = new ComplexityTally()
  for (const { word } of entries) {
    await rest()
    tally.add(word)
  }
  const result = tally.result()
  return (
    result && {
      complexity: result.bucket,
      complexityLevel: bucketToLegacyDifficulty(result.bucket),
      complexityScore: result.score,
    }
  )
}
