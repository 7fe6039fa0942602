/*
 * Wraps a template config, fills in defaults and answers lookups by bar, beat, group and word
 * type. Bars and beats count from 0, and lookups go through the slots in their stored order, so
 * the first match wins where one slot is asked for. The constructor keeps the slots array it is
 * given, while toConfig copies each slot; clone and toJSON both build on that copy.
 */
import { BEATS_PER_BAR } from '@/playback'
import type { PatternTemplateConfig, TemplateSlot } from './templates'

/** Answers questions about one template. */
export class PatternTemplate implements PatternTemplateConfig {
  readonly id: string
  readonly name: string
  readonly description: string
  readonly bars: number
  readonly beatsPerBar: number
  readonly scheme: string
  readonly slots: readonly TemplateSlot[]
  readonly isUserCreated: boolean

  constructor(config: Partial<PatternTemplateConfig> & Pick<PatternTemplateConfig, 'id' | 'name' | 'bars'>) {
    this.id = config.id
    this.name = config.name
    this.description = config.description ?? ''
    this.bars = config.bars
    // Unlike the other defaults this one also replaces 0, because getPositionFromAbsoluteBeat
    // divides by it.
    this.beatsPerBar = config.beatsPerBar || BEATS_PER_BAR
    this.scheme = config.scheme ?? ''
    this.slots = config.slots ?? []
    this.isUserCreated = config.isUserCreated ?? false
  }

  getSlotsForBar(barIndex: number): TemplateSlot[] {
    return this.slots.filter(slot => slot.barIndex === barIndex)
  }

  getSlotsForGroup(group: string | null): TemplateSlot[] {
    return this.slots.filter(slot => slot.rhymeGroup === group)
  }

  /** In order of first appearance. */
  getRhymeGroups(): string[] {
    // flatMap drops the empty array that stands in for a null group, and the Set keeps the first
    // of equal letters: A, B, B, A gives A, B.
    return [...new Set(this.slots.flatMap(({ rhymeGroup }) => rhymeGroup ?? []))]
  }

  getSlotAt(barIndex: number, beatIndex: number): TemplateSlot | null {
    return this.slots.find(slot => slot.barIndex === barIndex && slot.beatIndex === beatIndex) ?? null
  }

  getAbsoluteBeat(barIndex: number, beatIndex: number): number {
    // With 4 beats per bar, bar 2 and beat 3 give 11, which getPositionFromAbsoluteBeat turns back
    // into bar 2 and beat 3.
    return barIndex * this.beatsPerBar + beatIndex
  }

  getPositionFromAbsoluteBeat(beat: number): { barIndex: number; beatIndex: number } {
    return { barIndex: Math.floor(beat / this.beatsPerBar), beatIndex: beat % this.beatsPerBar }
  }

  getTotalBeats(): number {
    return this.bars * this.beatsPerBar
  }

  getSlotCount(): number {
    return this.slots.length
  }

  getSlotsByType(wordType: TemplateSlot['wordType']): TemplateSlot[] {
    return this.slots.filter(slot => slot.wordType === wordType)
  }

  getKeywordSlotForGroup(group: string): TemplateSlot | null {
    return this.getSlotsForGroup(group).find(slot => slot.wordType === 'keyword') ?? null
  }

  getRhymeSlotsForGroup(group: string): TemplateSlot[] {
    return this.getSlotsForGroup(group).filter(slot => slot.wordType === 'rhyme')
  }

  clone(id: string, name = `${this.name} (Copy)`): PatternTemplate {
    // The new id, name and flag have to follow the spread, or the source's own values would
    // overwrite them.
    return new PatternTemplate({ ...this.toConfig(), id, name, isUserCreated: true })
  }

  toConfig(): PatternTemplateConfig {
    const { id, name, description, bars, beatsPerBar, scheme, slots, isUserCreated } = this
    const copies = slots.map(slot => ({ ...slot }))
    return { id, name, description, bars, beatsPerBar, scheme, slots: copies, isUserCreated }
  }

  toJSON(): string {
    return JSON.stringify(this.toConfig(), null, 2)
  }
}
