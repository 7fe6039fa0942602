/*
 * Converts a rhyme pattern, whose groups and beats count from 1, into a template, whose bars and
 * beats count from 0 and whose groups are letters.
 */
import { BEATS_PER_BAR } from '@/playback'
import type { PatternTemplateConfig, TemplateSlot } from './templates'
import type { RhymePattern } from './types'

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'

/** A chosen rhyme pattern in the form of a template. The offset gives each repetition letters of its own. */
export function templateOf(pattern: RhymePattern, groupOffset = 0): PatternTemplateConfig {
  const groupsSeen = new Set<number>()
  const slots = pattern.beats.map(({ group, beat }): TemplateSlot => {
    // The first beat listed for a group becomes its keyword, so the order of `beats` decides, not
    // the beat numbers.
    const wordType = groupsSeen.has(group) ? 'rhyme' : 'keyword'
    groupsSeen.add(group)
    // With four beats to a bar, beat 6 lands on bar 1, beat 1; group 2 with offset 2 gets "D".
    // Past "Z" the letters start again at "A".
    return {
      barIndex: Math.floor((beat - 1) / BEATS_PER_BAR),
      beatIndex: (beat - 1) % BEATS_PER_BAR,
      wordType,
      rhymeGroup: LETTERS.charAt((group - 1 + groupOffset) % LETTERS.length),
    }
  })
  const name = pattern.name || pattern.id
  return {
    id: `firebase-${pattern.id}`,
    name,
    description: '',
    bars: barsOf(pattern),
    beatsPerBar: BEATS_PER_BAR,
    scheme: name,
    slots,
    isUserCreated: false,
  }
}

export const barsOf = (pattern: RhymePattern) => pattern.duration / BEATS_PER_BAR

export const groupCountOf = (pattern: RhymePattern) => new Set(pattern.beats.map(({ group }) => group)).size
