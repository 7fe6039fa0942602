/** One word position of a template; bars and beats count from 0. */
export interface TemplateSlot {
  barIndex: number
  beatIndex: number
  /** A group's keyword is drawn from the word list, its rhymes answer it. */
  wordType: 'keyword' | 'rhyme'
  rhymeGroup: string | null
}

/** Where words stand over a few bars, and which of them rhyme. */
export interface PatternTemplateConfig {
  id: string
  name: string
  description: string
  bars: number
  beatsPerBar: number
  /** One letter per bar, such as "AABB". */
  scheme: string
  slots: readonly TemplateSlot[]
  isUserCreated?: boolean
}

export const TEMPLATE_PRESETS: Readonly<Record<string, PatternTemplateConfig>> = Object.fromEntries(
  [
    preset('2bar-AA', '2-Bar Couplet', 'Simple two-line rhyme', 'AA'),
    preset('4bar-AABB', '4-Bar AABB', 'Two consecutive couplets', 'AABB'),
    preset('4bar-AAAA', '4-Bar AAAA', 'Single rhyme family - all lines rhyme', 'AAAA'),
    preset('4bar-ABAB', '4-Bar ABAB', 'Alternating rhyme pattern', 'ABAB'),
    preset('4bar-ABBA', '4-Bar ABBA', 'Enclosed rhyme pattern', 'ABBA'),
    preset('8bar-verse', '8-Bar Verse', 'Full verse with four couplets', 'AABBCCDD'),
    preset('8bar-ABAB', '8-Bar ABAB', 'Extended alternating pattern', 'ABABABAB'),
    preset('16bar-verse', '16-Bar Verse', 'Standard full rap verse', 'AABBCCDDEEFFGGHH'),
    preset('4bar-FREE', '4-Bar Free', 'No rhyme requirements', 'FREE'),
  ].map(template => [template.id, template]),
)

export function getTemplateIds(): string[] {
  return Object.keys(TEMPLATE_PRESETS)
}

export function getTemplate(id: string): PatternTemplateConfig | null {
  return Object.hasOwn(TEMPLATE_PRESETS, id) ? (TEMPLATE_PRESETS[id] ?? null) : null
}

export function getTemplatesByBars(bars: number): PatternTemplateConfig[] {
  return Object.values(TEMPLATE_PRESETS).filter(template => template.bars === bars)
}

/** One word on the fourth beat of every bar; the first word of each letter is its keyword. */
function preset(id: string, name: string, description: string, scheme: string): PatternTemplateConfig {
  const letters: (string | null)[] = scheme === 'FREE' ? [null, null, null, null] : [...scheme]
  const slots = letters.map((rhymeGroup, barIndex): TemplateSlot => {
    const isFirst = rhymeGroup === null || letters.indexOf(rhymeGroup) === barIndex
    return { barIndex, beatIndex: 3, wordType: isFirst ? 'keyword' : 'rhyme', rhymeGroup }
  })
  return { id, name, description, bars: slots.length, beatsPerBar: 4, scheme, slots }
}
