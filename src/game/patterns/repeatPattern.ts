import type { FillOptions, RhymePatternBuild, TemplateBuild } from './fillPattern'
import { barsOf, groupCountOf } from './rhymePatternTemplate'
import type { GamePattern, RhymePattern } from './types'

/** What the words of a game are laid out by: a rhyme pattern, or else a template. */
export type PatternSource = RhymePattern | { templateId: string }

export interface PatternFiller {
  buildFromFirebasePattern(build: RhymePatternBuild): Promise<GamePattern>
  buildFromTemplate(build: TemplateBuild): Promise<GamePattern>
}

const TEMPLATE_BARS = 4

export const barsOfSource = (source: PatternSource) => ('beats' in source ? barsOf(source) : TEMPLATE_BARS)

/** Fills one more repetition. A rhyme pattern goes on with the letters after those of the last one. */
export function fillRepetition(
  filler: PatternFiller,
  source: PatternSource,
  repetition: number,
  options: FillOptions,
): Promise<GamePattern> {
  if (!('beats' in source)) return filler.buildFromTemplate({ ...options, templateId: source.templateId })
  const groupOffset = repetition * groupCountOf(source)
  return filler.buildFromFirebasePattern({ ...options, firebasePattern: source, groupOffset })
}
