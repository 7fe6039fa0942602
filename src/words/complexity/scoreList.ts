import { shortSteps } from '@/platform/clock'
import type { PackScore } from '../keywords/types'
import { bucketToLegacyDifficulty, ComplexityTally } from './calculateComplexity'

const shortRest = shortSteps()

/** Scores a list in short steps, with a rest between them; no answer while no rhyme provider is ready. */
export async function scoreList(
  entries: readonly { word: string }[],
  rest = shortRest,
): Promise<PackScore | undefined> {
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
