/** "n" noun, "v" verb, "a" adjective, "r" adverb. */
export type PartOfSpeech = 'n' | 'v' | 'a' | 'r'

export interface WordSense {
  pos: PartOfSpeech
  def: string
  ex?: string
}

/** What the dictionary tells of a word besides its rhymes. */
export interface WordInfo {
  defs: readonly WordSense[]
  syn: readonly string[]
  ant: readonly string[]
  pos: readonly PartOfSpeech[]
  rel?: readonly string[]
  /** The word is a name. */
  proper?: true
  category?: 'person' | 'place' | 'group'
}
