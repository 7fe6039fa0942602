/*
 * Turns a template or a rhyme pattern into a game pattern with words. Both entry points lead to
 * fill, which settles a keyword for each group and only then goes through the slots, because the
 * rhymes are looked up from the keywords and should keep clear of them. Words shown earlier come
 * in through excludeKeywords and count as shown from the start. A template without slots skips the
 * second step and gets an empty slot for each beat.
 */
import { Logger } from '@/core'
import { shortSteps } from '@/platform/clock'
import { listWord } from '@/words'
import { chooseKeyword, drawKeyword, type KeywordWish, TAG } from './chooseKeyword'
import { findHybridRhyme, MIN_RHYME_ZIPF } from './listRhymes'
import { PatternTemplate } from './PatternTemplate'
import { templateOf } from './rhymePatternTemplate'
import { noteShown } from './shownWords'
import { getTemplate } from './templates'
import type { GamePattern, PatternSlot, RhymePattern } from './types'

export interface FillOptions {
  packId?: string
  /** Bar of the game on which the pattern begins: 1 unless this says otherwise. */
  startBar?: number
  /** Rhymes from the dictionary are at least this common: 3 unless this says otherwise. */
  minRhymeZipf?: number
  excludeKeywords?: readonly string[]
  /** False fills in the keywords alone, which then need no rhymes. */
  withRhymes?: boolean
}

export interface TemplateBuild extends FillOptions {
  templateId: string
  theme?: string
  /** Keywords that are settled already, by group. */
  lockedWords?: Readonly<Record<string, string>>
}

export interface RhymePatternBuild extends FillOptions {
  firebasePattern: RhymePattern
  groupOffset?: number
}

export async function fillTemplate(build: TemplateBuild): Promise<GamePattern> {
  const { templateId, theme, lockedWords } = build
  const config = getTemplate(templateId)
  // An async function turns this into a rejected promise, before a word is drawn.
  if (!config) throw new Error(`Unknown template: ${templateId}`)
  const pattern = await fill(new PatternTemplate(config), build, theme ? [theme] : undefined, lockedWords)
  return { templateId, ...pattern, theme: theme ?? null }
}

export async function fillRhymePattern(build: RhymePatternBuild): Promise<GamePattern> {
  const { firebasePattern, groupOffset } = build
  const template = new PatternTemplate(templateOf(firebasePattern, groupOffset))
  return { patternId: firebasePattern.id, ...(await fill(template, build)) }
}

const rest = shortSteps()

async function fill(
  template: PatternTemplate,
  options: FillOptions,
  themes?: readonly string[],
  lockedWords: Readonly<Record<string, string>> = {},
): Promise<GamePattern> {
  const { packId, startBar = 1, minRhymeZipf = MIN_RHYME_ZIPF } = options
  const { excludeKeywords = [], withRhymes = true } = options
  const wish = { packId, minRhymeZipf, themes, excludeKeywords, withRhymes }
  const groupWords = await chooseKeywords(template, wish, lockedWords)
  const filled =
    template.slots.length === 0 ? emptySlots(template) : await fillSlots(template, wish, groupWords)
  // Bars of the game count from 1, those of the template from 0: with startBar 5 and 4 bars,
  // endBar is 8, and a slot with barIndex 1 lies in absoluteBar 6.
  return {
    template: template.toConfig(),
    startBar,
    endBar: startBar + template.bars - 1,
    slots: filled.map(slot => ({ ...slot, absoluteBar: startBar + slot.barIndex })),
    groupWords,
    generatedAt: Date.now(),
  }
}

/**
 * The taken keywords are left out because they grow from group to group; chooseKeywords adds them
 * for each choice.
 */
type Wish = Omit<KeywordWish, 'taken'> & { withRhymes: boolean }
type FilledSlot = Omit<PatternSlot, 'absoluteBar'>

async function chooseKeywords(
  template: PatternTemplate,
  wish: Wish,
  lockedWords: Readonly<Record<string, string>>,
): Promise<Record<string, string>> {
  const groupWords: Record<string, string> = {}
  for (const group of template.getRhymeGroups()) {
    await rest()
    // The keyword needs a rhyme for each rhyme slot of its group: in A A A A that is 3. With 0,
    // chooseKeyword accepts the first candidate, so words that rhyme with nothing can come up too.
    const rhymes = wish.withRhymes ? template.getRhymeSlotsForGroup(group).length : 0
    const taken = Object.values(groupWords)
    const keyword = lockedWords[group] ?? (await chooseKeyword(group, rhymes, { ...wish, taken }))
    // A group for which nothing was found gets no entry, and its slots then end up with a null
    // word.
    if (keyword) groupWords[group] = keyword
  }
  return groupWords
}

async function fillSlots(
  template: PatternTemplate,
  wish: Wish,
  groupWords: Readonly<Record<string, string>>,
): Promise<FilledSlot[]> {
  const filled: FilledSlot[] = []
  const usedByGroup = new Map<string, Set<string>>()
  const shown = new Set<string>()
  // Keywords count as shown before the first slot is filled, including those placed later.
  // Otherwise a rhyme of an early group could use up the keyword of a later one while other words
  // were left.
  noteShown(shown, [...wish.excludeKeywords, ...Object.values(groupWords)])
  for (const slot of template.slots) {
    await rest()
    const { wordType, rhymeGroup } = slot
    const keyword = rhymeGroup === null ? undefined : groupWords[rhymeGroup]
    let word = wordType === 'rhyme' ? undefined : keyword
    if (rhymeGroup === null) {
      // A free position draws a keyword of its own, excluding the words placed so far in this
      // pattern.
      word = await drawKeyword(
        wish,
        filled.flatMap(other => other.word ?? []),
      )
    } else if (wordType === 'rhyme' && keyword && wish.withRhymes) {
      // Starting with the keyword keeps it from coming back as its own rhyme. The set lives on
      // across the group's slots, so a third rhyme also avoids the first two.
      const used = usedByGroup.get(rhymeGroup) ?? new Set([listWord(keyword)])
      word = await findHybridRhyme(keyword, wish, { used, shown })
      if (word) {
        used.add(listWord(word))
        noteShown(shown, [word])
      } else Logger.warn(TAG, `No unused rhyme for ${keyword}`)
      usedByGroup.set(rhymeGroup, used)
    }
    filled.push({ ...slot, word: word ?? null })
  }
  return filled
}

/** A pattern without words still has its beats, so that a game can be played on it. */
function emptySlots({ bars, beatsPerBar }: PatternTemplate): FilledSlot[] {
  // With 4 beats per bar, beat 6 becomes barIndex 1 and beatIndex 2.
  return Array.from({ length: bars * beatsPerBar }, (_, beat) => ({
    barIndex: Math.floor(beat / beatsPerBar),
    beatIndex: beat % beatsPerBar,
    wordType: null,
    rhymeGroup: null,
    word: null,
    isEmpty: true,
  }))
}
