/*
 * Looks a word up by reading one page of a large file, without holding the rest. The first page is
 * an index: the format line, then the first word of each following page. Opening reads that index,
 * and each lookup picks a page by it, reads the page and decodes the word's line.
 */
import type { PartOfSpeech, WordInfo } from './types'

type Line = [
  senses: [pos: PartOfSpeech, def: string, ex?: string][],
  syn: string[],
  ant: string[],
  rel: string[],
  pos: string,
  category?: '' | 'person' | 'place' | 'group',
]

type ReadPart = (start: number, end: number) => Promise<ArrayBuffer>

const PAGE_BYTES = 16 * 1024
const FORMAT = 'word information 1'

/**
 * Reads single pages of a file that is too large to be held: `scripts/data/wordInfoFile.mjs` says how it is laid
 * out.
 */
export class WordInfoFile {
  private constructor(
    private readonly readPart: ReadPart,
    private readonly firstWords: readonly string[],
  ) {}

  static async open(readPart: ReadPart): Promise<WordInfoFile> {
    const [format, ...firstWords] = await linesOf(readPart, 0)
    if (format !== FORMAT) throw new Error('This is no word information')
    return new WordInfoFile(readPart, firstWords)
  }

  async get(word: string): Promise<WordInfo | undefined> {
    // The words must be sorted as JavaScript compares strings. With first words "a", "dog" and
    // "house", "cat" gives index 0 and so page 1; a word before "a" gives -1 and so 0, the index
    // page, which means unknown.
    const page = this.firstWords.findLastIndex(first => first <= word) + 1
    if (page === 0) return undefined
    // The tab ends the word, so that "hot" does not find the line of "hotel".
    const start = `${word}\t`
    const line = (await linesOf(this.readPart, page)).find(text => text.startsWith(start))
    return line === undefined ? undefined : toWordInfo(JSON.parse(line.slice(start.length)))
  }
}

async function linesOf(readPart: ReadPart, page: number): Promise<string[]> {
  const bytes = new Uint8Array(await readPart(page * PAGE_BYTES, (page + 1) * PAGE_BYTES))
  // Each byte becomes one character, so a character outside Latin-1 can stand in the file only as
  // a JSON escape.
  const text = String.fromCharCode.apply(null, bytes as unknown as number[])
  return text.trimEnd().split('\n')
}

/**
 * A category that is there marks a name, even when it is empty: '' gives proper without a
 * category, "place" gives both.
 */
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
