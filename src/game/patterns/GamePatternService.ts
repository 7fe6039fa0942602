import { randomOrder } from '@/core'
import { listWord } from '@/words'
import { GameStateManager } from '../state/GameStateManager'
import { applyFillMode, showsRhymes } from './applyFillMode'
import { type FillMode, getFillModeDifficulty } from './fillModes'
import { fillRhymePattern, fillTemplate } from './fillPattern'
import { calculateTimingInfo, calculateTotalBars } from './gameTiming'
import { PatternManager } from './PatternManager'
import { placeKeywords } from './placeKeywords'
import { fillRepetition, type PatternFiller, type PatternSource } from './repeatPattern'
import { noteShown } from './shownWords'
import { getTemplate } from './templates'
import type { GamePattern, PatternSlot, RhymePattern } from './types'

interface GamePatternRequest {
  patternId?: string
  firebasePattern?: RhymePattern | null
  /** Names the pattern where there is no id: the words then come from the list of the last game. */
  rhymeScheme?: string
  fillMode: FillMode
  packId?: string
  totalBars: number
  startBar?: number
}

export interface DifficultyRating {
  level: number
  label: string
}

const DIFFICULTY_LABELS = ['Beginner', 'Intermediate', 'Advanced', 'Expert']
const DEFAULT_PATTERN = 'aabb'
/** The pattern of a player who wants no rhymes. It is there whatever patterns are stored. */
export const NO_RHYMES = 'no-rhymes'
const WITHOUT_RHYMES: RhymePattern = {
  id: NO_RHYMES,
  name: 'Blank',
  duration: 16,
  sortOrder: 0,
  beats: [],
  isFirebase: false,
}

/** Fills a pattern without making it the one that the grid shows. */
const filler: PatternFiller = { buildFromFirebasePattern: fillRhymePattern, buildFromTemplate: fillTemplate }

/** Turns the player's choices into one game: its length, its place in the beat and its words. */
export const GamePatternService = { calculateTotalBars, calculateTimingInfo, buildGamePattern, getDifficulty }

/** A pattern shorter than the game repeats, each time with new words. Those of the last game come back last. */
async function buildGamePattern(request: GamePatternRequest): Promise<GamePattern> {
  const { fillMode, totalBars, startBar = 1 } = request
  const source = sourceFor(request)
  const packId = request.rhymeScheme ? (GameStateManager.getState().packId ?? undefined) : request.packId
  const endBar = startBar + totalBars - 1
  const withRhymes = showsRhymes(fillMode)
  const slots: PatternSlot[] = []
  const shown = new Set(lastGamesWords())
  let first: GamePattern | undefined
  let nextBar = startBar
  for (let repetition = 0; nextBar <= endBar; repetition++) {
    const options = { packId, startBar: nextBar, excludeKeywords: [...shown], withRhymes }
    const pattern = await fillRepetition(filler, source, repetition, options)
    const withinGame = pattern.slots.filter(slot => slot.absoluteBar <= endBar)
    slots.push(...applyFillMode(placeKeywords(withinGame, fillMode), fillMode))
    noteShown(
      shown,
      pattern.slots.flatMap(({ word }) => word ?? []),
    )
    first ??= pattern
    nextBar = pattern.endBar + 1
  }
  return { ...first, startBar, endBar, slots, groupWords: first?.groupWords ?? {}, generatedAt: Date.now() }
}

/** In random order: the words of a small list would otherwise come back as they came. */
function lastGamesWords(): Iterable<string> {
  const slots = GameStateManager.getState().currentPattern?.slots ?? []
  return randomOrder(slots.flatMap(({ word }) => (word ? listWord(word) : [])))
}

function sourceFor({ firebasePattern, patternId, rhymeScheme }: GamePatternRequest): PatternSource {
  if (firebasePattern) return firebasePattern
  if (rhymeScheme) return sourceOfScheme(rhymeScheme)
  const chosen = patternId ? PatternManager.getPattern(patternId) : null
  return chosen ?? (patternId === NO_RHYMES ? WITHOUT_RHYMES : defaultSource())
}

function sourceOfScheme(scheme: string): PatternSource {
  const patterns = PatternManager.getPatterns()
  const chosen = PatternManager.getPattern(GameStateManager.getState().patternId)
  const named =
    [chosen, ...patterns].find(pattern => pattern?.name === scheme) ?? // two may have one name
    patterns.find(({ id }) => id === scheme || id.toUpperCase() === scheme)
  if (!named && scheme.toLowerCase() === NO_RHYMES) return WITHOUT_RHYMES
  const templateId = `4bar-${scheme}`
  return named ?? (getTemplate(templateId) ? { templateId } : defaultSource())
}

const defaultSource = (): PatternSource =>
  PatternManager.getPattern(DEFAULT_PATTERN) ?? { templateId: '4bar-AABB' }

/** The mean of how hard the pattern, the fill mode and the word list are, each from 0 to 3. */
function getDifficulty(
  pattern: RhymePattern | null,
  fillMode: FillMode,
  difficultyLevel: number,
): DifficultyRating {
  const patternLevel = (pattern?.difficulty ?? 1) - 1
  const place = Math.round((patternLevel + getFillModeDifficulty(fillMode) + difficultyLevel) / 3)
  return { level: place + 1, label: DIFFICULTY_LABELS[place] ?? 'Expert' }
}
