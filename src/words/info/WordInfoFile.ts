import type { PartOfSpeech, WordInfo } from './types'

type Line = [
  senses: [pos: PartOfSpeech, def: string, ex?: string][],
  syn: string[],
  ant: string[],
  rel: string[],
  pos: string,
  category?: '' | 'person' | 'place' | 'group',
]

const NEW_LINE = 10
const TAB = 9

/** One line per word, in ascending order: `scripts/data/wordInfo.mjs` says how it is written. */
export class WordInfoFile {
  private readonly bytes: Uint8Array

  constructor(file: ArrayBuffer) {
    this.bytes = new Uint8Array(file)
  }

  get(word: string): WordInfo | undefined {
    let low = 0
    let high = this.bytes.length
    while (low < high) {
      const start = this.bytes.lastIndexOf(NEW_LINE, Math.floor((low + high) / 2) - 1) + 1
      const tab = this.bytes.indexOf(TAB, start)
      const end = this.bytes.indexOf(NEW_LINE, tab)
      const found = this.textOf(start, tab)
      if (found === word) return toWordInfo(JSON.parse(this.textOf(tab + 1, end)))
      if (found < word) low = end + 1
      else high = start
    }
    return undefined
  }

  private textOf(start: number, end: number): string {
    let text = ''
    for (let i = start; i < end; i++) text += String.fromCharCode(this.bytes[i] ?? 0)
    return text
  }
}

function toWordInfo([senses, syn, ant, rel, pos, category]: Line): WordInfo {
  return {
    defs: senses.map(([part, def, ex]) => ({ pos: part, def, ex })),
    syn,
    ant,
    pos: [...pos] as PartOfSpeech[],
    ...(rel.length > 0 ? { rel } : {}),
    ...(category === undefined ? {} : { proper: true }),
    ...(category ? { category } : {}),
  }
}
