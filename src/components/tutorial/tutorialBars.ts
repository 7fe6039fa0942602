import type { GamePattern, PatternSlot } from '@/game'

interface TutorialCell {
  word: string
  rhymeGroup?: string
}

/** Four beats; null is an empty cell. */
export type TutorialBar = readonly (TutorialCell | null)[]

/** The beat starts over after as many bars. */
export const TUTORIAL_BARS = 64

const time = { word: 'time', rhymeGroup: 'A' }
const rhyme = { word: 'rhyme', rhymeGroup: 'A' }

export const TUTORIAL_BALL_PATTERN: readonly TutorialBar[] = [[null, null, null, null]]

export const TUTORIAL_RHYME_PATTERN: readonly TutorialBar[] = [
  [null, null, null, time],
  [null, null, null, rhyme],
]

/** Eight words fill two bars, and the last word of each bar rhymes. */
export const TUTORIAL_FILL_COMBINATIONS: readonly string[] = [
  'I love to rhyme all of the time',
  'I write a rhyme one more last time',
  'she drops a rhyme it hits each time',
]

/** More of them, for whoever only watches. */
export const TUTORIAL_INFINITE_COMBINATIONS: readonly string[] = [
  ...TUTORIAL_FILL_COMBINATIONS,
  'we spit the rhyme and shine each time',
  'my words they rhyme keep up with time',
]

export function combinationToBars(line: string): TutorialBar[] {
  const cells = line.split(' ').map((word, index) => (index % 4 === 3 ? { word, rhymeGroup: 'A' } : { word }))
  return [cells.slice(0, 4), cells.slice(4)]
}

/** The bars given, over and over: as many as the tutorial's beat has, from the one on which they begin again. */
export function barsToPattern(bars: readonly TutorialBar[], firstBar = 1): GamePattern {
  const slots: PatternSlot[] = []
  // Those that follow are in view before they are reached.
  const lastBar = firstBar + TUTORIAL_BARS + bars.length - 1
  for (let absoluteBar = firstBar; absoluteBar <= lastBar; absoluteBar++) {
    const barIndex = (absoluteBar - 1) % bars.length
    bars[barIndex]?.forEach((cell, beatIndex) => {
      if (!cell) return
      slots.push({
        barIndex,
        absoluteBar,
        beatIndex,
        word: cell.word,
        rhymeGroup: cell.rhymeGroup ?? null,
      })
    })
  }
  const endBar = Number.POSITIVE_INFINITY
  return { templateId: 'tutorial', startBar: 1, endBar, slots, groupWords: {}, generatedAt: 0 }
}

/** Where the stretch begins that has this bar. */
export const firstBarOfStretch = (bar: number) =>
  Math.max(0, Math.floor((bar - 1) / TUTORIAL_BARS)) * TUTORIAL_BARS + 1
