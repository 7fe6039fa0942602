/*
 * Generates words in chunks, one repetition of the pattern each, and keeps them in a sliding
 * window of bars. ensureBarsAvailable drives this: it waits for a running generation, leaps if the
 * bar is out of reach, generates ahead and drops what lies too far behind. The words sit in one
 * object that a reset, a leap or a fresh start replaces; a chunk that finishes afterwards finds
 * that its object is no longer current and discards its result. The store's state carries only the
 * window's bounds, slot count and configuration, while the slot getters read the words directly.
 */
import { EventBus, Logger, Store } from '@/core'
import { BEATS_PER_BAR } from '@/playback'
import { applyFillMode, showsRhymes } from './applyFillMode'
import type { FillMode } from './fillModes'
import { PatternBuilder } from './PatternBuilder'
import { PatternManager } from './PatternManager'
import { placeKeywords } from './placeKeywords'
import { barsOfSource, fillRepetition, type PatternSource } from './repeatPattern'
import { noteShown } from './shownWords'
import type { PatternSlot, RhymePattern } from './types'

const TAG = '[DynamicPatternService]'
/** Bars kept behind the current one, and bars ready ahead of it. */
const LOOK_BACK_BARS = 16
const LOOK_AHEAD_BARS = 8

export interface DynamicPatternConfig {
  /** Names the template that is used when there is no rhyme pattern. */
  rhymeScheme: string
  fillMode: FillMode
  patternId: string | null
  firebasePattern: RhymePattern | null
  packId?: string
}

export interface PatternWindow {
  startBar: number
  endBar: number
  slotCount: number
  config: DynamicPatternConfig
}

/** The words generated so far. It is replaced as a whole, so that an outdated generation can tell. */
interface Words {
  slots: PatternSlot[]
  startBar: number
  endBar: number
  chunks: number
  /** Lower-case words that the player has seen, the longest unseen first. */
  shown: Set<string>
}

/**
 * A start of 1 with an end of 0 means an empty window: no bar lies in it, and the first chunk
 * begins at endBar + 1 = 1.
 */
const noWords = (): Words => ({ slots: [], startBar: 1, endBar: 0, chunks: 0, shown: new Set() })

const INITIAL_CONFIG: DynamicPatternConfig = {
  rhymeScheme: 'AABB',
  fillMode: 'setup-punchline',
  patternId: null,
  firebasePattern: null,
}

/** Supplies tap play with words without end, a few bars ahead of the clock. */
class DynamicPatterns extends Store<PatternWindow> {
  private config = INITIAL_CONFIG
  private words = noWords()
  private generation?: Promise<void>
  private isTapMode = false

  constructor() {
    const state = { startBar: 1, endBar: 0, slotCount: 0, config: INITIAL_CONFIG }
    super(TAG, state, { later: 'Listener error' })
  }

  /**
   * Words generated earlier stay as they are; the settings count from the next chunk that begins.
   */
  configure(settings: Partial<DynamicPatternConfig>): void {
    const previous = this.config
    const config = { ...previous, ...settings }
    // A new id that comes without its pattern must clear the old pattern, or the ??= below would
    // keep it and never look up the id.
    if (settings.patternId && !settings.firebasePattern) config.firebasePattern = null
    if (config.patternId) config.firebasePattern ??= PatternManager.getPattern(config.patternId)
    this.config = config
    this.state = this.getWindow()
    Logger.info(TAG, 'configure()', { previous, config })
  }

  async ensureBarsAvailable(bar: number) {
    // The check is repeated after each wait because another waiting caller may have resumed first
    // and started a new generation.
    while (this.generation !== undefined) await settled(this.generation)
    this.leapTo(bar)
    // For bar 5 the window must reach bar 13: with a source of 4 bars and an end at 12, one more
    // chunk is generated and the end moves to 16.
    if (this.words.endBar < bar + LOOK_AHEAD_BARS) {
      const { words } = this
      await this.generate(bar + LOOK_AHEAD_BARS)
      // If the words were replaced during the wait, the new ones belong to another run and are not
      // trimmed by this bar.
      if (words === this.words) this.dropOldBars(bar)
      this.setState(this.getWindow())
    } else this.dropOldBars(bar)
    const { startBar, endBar, slotCount } = this.getWindow()
    return { startBar, endBar, slotCount }
  }

  async preGenerateInitialBars(count = LOOK_AHEAD_BARS): Promise<PatternWindow> {
    while (this.generation !== undefined) await settled(this.generation)
    // The list of seen words goes too, so words of the previous run are no longer excluded.
    this.words = noWords()
    await this.generate(count)
    this.setState(this.getWindow())
    return this.getWindow()
  }

  reset(): void {
    this.words = noWords()
    // Lets the next caller start without waiting; the generation still under way stops by itself
    // once it sees that its words were replaced.
    this.generation = undefined
    this.config = { ...this.config, firebasePattern: null }
    this.setState(this.getWindow())
    EventBus.emit('DYNAMIC_PATTERN_RESET')
  }

  /** In tap play the player can go back to any bar, so none is dropped. */
  setTapMode(on: boolean): void {
    this.isTapMode = on
  }

  /**
   * Gives a new placeholder, never null, for a beat without a slot, including bars outside the
   * window.
   */
  getSlotAt(absoluteBar: number, beatIndex: number): PatternSlot {
    const slot = this.words.slots.find(
      other => other.absoluteBar === absoluteBar && other.beatIndex === beatIndex,
    )
    return slot ?? placeholder(absoluteBar, beatIndex)
  }

  getSlotsForBar(bar: number): PatternSlot[] {
    return this.words.slots.filter(slot => slot.absoluteBar === bar)
  }

  getWindow(): PatternWindow {
    const { startBar, endBar, slots } = this.words
    return { startBar, endBar, slotCount: slots.length, config: { ...this.config } }
  }

  getAllSlots(): PatternSlot[] {
    return [...this.words.slots]
  }

  isBarInWindow(bar: number): boolean {
    return bar >= this.words.startBar && bar <= this.words.endBar
  }

  /** Whoever comes back after an hour gets the words in reach, not those of every bar that has passed. */
  private leapTo(bar: number): void {
    const { startBar, endBar, shown } = this.words
    const first = Math.max(1, bar - LOOK_BACK_BARS)
    // The words stay as long as the look-back range overlaps or directly follows the window and
    // the bar does not lie before it.
    if (first <= endBar + 1 && bar >= startBar) return
    const bars = barsOfSource(this.getSource())
    // Counts whole repetitions, so that the window starts where a repetition would. For bar 100, a
    // window that ends at 24 and a source of 4 bars, first is 84, chunks is 20 and the empty
    // window starts at bar 81. The seen words are carried over.
    const chunks = Math.floor((first - 1) / bars)
    this.words = { ...noWords(), shown, chunks, startBar: chunks * bars + 1, endBar: chunks * bars }
  }

  private getSource(): PatternSource {
    const { firebasePattern, rhymeScheme } = this.config
    return firebasePattern ?? { templateId: `4bar-${rhymeScheme || 'AABB'}` }
  }

  private async generate(untilBar: number): Promise<void> {
    const { words } = this
    const generation = (async () => {
      while (words === this.words && words.endBar < untilBar) await this.addChunk(words)
    })()
    this.generation = generation
    try {
      await generation
    } finally {
      // After a reset a newer generation may be registered here, and an older one that ends must
      // not clear it.
      if (this.generation === generation) this.generation = undefined
    }
  }

  private async addChunk(words: Words): Promise<void> {
    const { patternId, firebasePattern, fillMode, packId } = this.config
    const source = this.getSource()
    const startBar = words.endBar + 1
    const usingLegacyFallback = !firebasePattern
    Logger.info(TAG, '_generateNextChunk', { startBar, patternId, fillMode, packId, usingLegacyFallback })
    const endBar = words.endBar + barsOfSource(source)
    try {
      const withRhymes = showsRhymes(fillMode)
      const options = { packId, startBar, excludeKeywords: [...words.shown], withRhymes }
      // The chunk count serves as the repetition number. A failed chunk does not raise it, so the
      // next chunk asks for the same repetition at later bars.
      const pattern = await fillRepetition(PatternBuilder, source, words.chunks, options)
      // Checked after the wait and before any change, so that an outdated chunk neither adds slots
      // nor emits its event.
      if (words !== this.words) return
      const slots = applyFillMode(placeKeywords(pattern.slots, fillMode), fillMode)
      // Reads the slots as the fill mode left them: a word that is no longer in them does not
      // count as seen.
      noteShown(
        words.shown,
        slots.flatMap(({ word }) => word ?? []),
      )
      words.chunks++
      words.slots = [...words.slots, ...slots]
      words.endBar = endBar
      EventBus.emit('DYNAMIC_PATTERN_CHUNK_GENERATED', { startBar, endBar })
    } catch (error) {
      Logger.error(TAG, 'Chunk generation error', { error, startBar })
      // Play goes on with empty beats. Moving endBar on is also what lets the loop in generate
      // end; otherwise a lasting failure would repeat the same bars forever.
      words.slots = [...words.slots, ...placeholders(startBar, endBar)]
      words.endBar = endBar
      Logger.warn(TAG, 'Generated placeholder bars due to error', { startBar, endBar })
    }
  }

  private dropOldBars(bar: number): void {
    // At bar 40 the first bar kept is 24; up to bar 17 it is bar 1 and nothing is dropped.
    const first = Math.max(1, bar - LOOK_BACK_BARS)
    if (this.isTapMode || this.words.startBar >= first) return
    this.words.slots = this.words.slots.filter(slot => slot.absoluteBar >= first)
    this.words.startBar = first
    this.state = this.getWindow()
  }
}

export const DynamicPatternService = new DynamicPatterns()

/** Whoever started a generation is told of its failure. */
const settled = (generation: Promise<void>) => generation.catch(() => {})

function placeholders(startBar: number, endBar: number): PatternSlot[] {
  // Both ends count, hence the + 1: bars 5 to 8 are four bars.
  const beats = (endBar - startBar + 1) * BEATS_PER_BAR
  return Array.from({ length: beats }, (_, beat) =>
    placeholder(startBar + Math.floor(beat / BEATS_PER_BAR), beat % BEATS_PER_BAR),
  )
}

function placeholder(bar: number, beatIndex: number): PatternSlot {
  return {
    absoluteBar: bar,
    barIndex: bar,
    beatIndex,
    word: null,
    isEmpty: true,
    rhymeGroup: null,
    isPlaceholder: true,
  }
}
