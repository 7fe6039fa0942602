import { ContentFilterManager, type PartOfSpeech, type WordInfo, type WordSense } from '@/words'

export const POS_LABEL: Record<PartOfSpeech, string> = {
  n: 'Noun',
  v: 'Verb',
  a: 'Adjective',
  r: 'Adverb',
}

interface SenseGroup {
  pos: PartOfSpeech
  items: readonly WordSense[]
}

/** One group per part of speech, in the order in which they first occur. */
export function groupDefs(senses: readonly WordSense[]): SenseGroup[] {
  const parts = [...new Set(senses.map(({ pos }) => pos))]
  return parts.map(pos => ({ pos, items: senses.filter(sense => sense.pos === pos) }))
}

/** "Proper noun (place), Noun"; null where nothing is known. */
export function deriveWordType(info: WordInfo | null): string | null {
  if (!info) return null
  const { pos, proper, category } = info
  const labels = [...new Set(pos)].map(part => POS_LABEL[part])
  if (proper) labels.unshift(category ? `Proper noun (${category})` : 'Proper noun')
  return labels.join(', ') || null
}

const THESAURUS = [
  { title: 'Related', list: 'rel', empty: 'No related words found.' },
  { title: 'Synonyms (Same & Similar)', list: 'syn', empty: 'No synonyms found.' },
  { title: 'Antonyms (Opposites)', list: 'ant', empty: 'No antonyms found.' },
] as const

/** The three lists of the thesaurus, in the order in which it shows them, without the words that the player hides. */
export const thesaurusOf = (info: WordInfo) =>
  THESAURUS.map(({ title, list, empty }) => ({
    title,
    empty,
    words: ContentFilterManager.filterWords(info[list] ?? []),
  }))
