/*
 * Sends each build through one queue and publishes its result as the store's state. The two build
 * methods differ only in how they fill the pattern and what they log on failure; the private build
 * does the rest. setPattern and clearPattern bypass the queue, so a build that ends after them
 * still replaces what they set. The lookups read the current state and give null or an empty list
 * while there is no pattern.
 */
import { EventBus, Logger, Store } from '@/core'
import { takeTurns } from '@/platform/clock'
import { TAG } from './chooseKeyword'
import { fillRhymePattern, fillTemplate, type RhymePatternBuild, type TemplateBuild } from './fillPattern'
import { getTemplate, getTemplateIds, type PatternTemplateConfig } from './templates'
import type { GamePattern, PatternSlot } from './types'

/** Fills patterns with words, one after the other, and holds the one that the grid shows. */
class PatternBuilderService extends Store<GamePattern | null> {
  /**
   * True only while a fill runs; a build that waits for its turn does not set it.
   */
  private building = false
  private readonly inTurn = takeTurns()

  constructor() {
    super(TAG, null, { later: 'Listener error' })
  }

  buildFromTemplate(build: TemplateBuild): Promise<GamePattern> {
    const { templateId } = build
    return this.build(() => fillTemplate(build), 'Build failed', { templateId })
  }

  buildFromFirebasePattern(build: RhymePatternBuild): Promise<GamePattern> {
    const patternId = build.firebasePattern.id
    return this.build(() => fillRhymePattern(build), 'Firebase build failed', { patternId })
  }

  setPattern(pattern: GamePattern): void {
    this.setState(pattern)
    EventBus.emit('PATTERN_SET', { templateId: pattern.templateId, slots: pattern.slots.length })
  }

  clearPattern(): void {
    this.setState(null)
    EventBus.emit('PATTERN_CLEARED')
  }

  getCurrentPattern(): GamePattern | null {
    return this.state
  }

  getSlotAt(bar: number, beatIndex: number): PatternSlot | null {
    return this.getSlotsForBar(bar).find(slot => slot.beatIndex === beatIndex) ?? null
  }

  getSlotsForBar(bar: number): PatternSlot[] {
    return this.state?.slots.filter(slot => slot.absoluteBar === bar) ?? []
  }

  getWordAt(bar: number, beatIndex: number): string | null {
    return this.getSlotAt(bar, beatIndex)?.word ?? null
  }

  isBuilding(): boolean {
    return this.building
  }

  getAvailableTemplates(): string[] {
    return getTemplateIds()
  }

  getTemplateInfo(id: string): PatternTemplateConfig | null {
    return getTemplate(id)
  }

  private build(fill: () => Promise<GamePattern>, failure: string, source: object): Promise<GamePattern> {
    // The flag is set inside the queued task, so the finally of one build cannot clear it while
    // the next is running.
    return this.inTurn(async () => {
      this.building = true
      try {
        const pattern = await fill()
        // The state is set before the event goes out, so whoever reacts to the event already finds
        // the new pattern. If the fill fails, this is not reached and the previous pattern stays.
        this.setState(pattern)
        announce(pattern)
        return pattern
      } catch (error) {
        Logger.error(TAG, failure, { error, ...source })
        // Passed on after logging, so that the caller can put something in place of the words, as
        // the chunk generation does with placeholders.
        throw error
      } finally {
        this.building = false
      }
    })
  }
}

export const PatternBuilder = new PatternBuilderService()

function announce({ templateId, patternId, template, startBar, endBar }: GamePattern): void {
  // Collects each group once, in order of appearance, and skips slots without one: A, A, null, B
  // gives A and B. A pattern without a template gives an empty list.
  const groups = [...new Set(template?.slots.flatMap(({ rhymeGroup }) => rhymeGroup ?? []))]
  // A pattern that has an id but no rhyme groups becomes the state without this event.
  if (patternId && groups.length === 0) return
  const source = templateId ? { templateId } : { patternId }
  // The end bar is included, so bars 5 to 8 are reported as 4.
  EventBus.emit('PATTERN_GENERATED', { ...source, bars: endBar - startBar + 1, groups, startBar, endBar })
}
