import { Logger, type WordList, type WordListEntry } from '@/core'
import { scoreList } from '../complexity/scoreList'
import { ContentFilterManager } from '../filter/ContentFilterManager'
import { listWord } from '../plainWord'
import { BaseKeywordProvider } from './BaseKeywordProvider'
import { HeldList, type PackOrigin } from './HeldList'
import type { Keyword, KeywordQuery, PackWord, WordPack, WordPackSummary } from './types'

/** Holds word lists: draws their keywords and knows which of their words rhyme. */
export abstract class WordListProvider extends BaseKeywordProvider {
  private lists = new Map<string, HeldList>()

  protected abstract readonly tag: string
  protected abstract readonly origin: PackOrigin

  /** Reads the lists anew; until they are there the old ones stay. */
  abstract refresh(): Promise<void>

  override destroy(): void {
    super.destroy()
    this.hold([])
  }

  override async getKeywords(query: KeywordQuery): Promise<Keyword[]> {
    return this.draw(this.wordsOf(query.packId), query)
  }

  override getAvailablePacks(): readonly WordPackSummary[] {
    return Array.from(this.lists.values(), ({ summary }) => summary)
  }

  getPack(id: string): WordPack | undefined {
    return this.lists.get(id)?.pack
  }

  override getTotalWordCount(): number {
    return this.size.totalWords
  }

  /** The other words of the word's family that may be shown. */
  getRhymesFor(word: string, packId?: string): PackWord[] {
    const anchor = this.find(word, packId)
    if (!anchor?.familyId) return []
    const text = listWord(anchor.word)
    return this.getWordsByFamily(anchor.packId, anchor.familyId).filter(
      rhyme => listWord(rhyme.word) !== text,
    )
  }

  /** All words of the families that these words belong to. */
  getFamiliesOf(words: readonly string[], packId: string): string[] {
    const texts = new Set(words.map(listWord))
    const list = this.wordsOf(packId)
    const named = list.filter(({ word }) => texts.has(listWord(word)))
    const families = new Set(named.map(({ familyId }) => familyId))
    return list.filter(({ familyId }) => familyId && families.has(familyId)).map(({ word }) => word)
  }

  getWordsByFamily(packId: string, familyId: number): PackWord[] {
    return this.wordsOf(packId).filter(
      word =>
        word.familyId === familyId &&
        word.rhymeRole !== 'hidden' &&
        !ContentFilterManager.isHidden(word.word),
    )
  }

  /** What the list's author never wants to see as a rhyme of this family. */
  getHiddenWordsForFamily(packId: string, familyId: number): string[] {
    return this.wordsOf(packId)
      .filter(word => word.familyId === familyId && word.rhymeRole === 'hidden')
      .map(({ word }) => listWord(word))
  }

  getHiddenWordsForAnchor(word: string, packId?: string): string[] {
    const familyId = packId && this.find(word, packId)?.familyId
    return familyId ? this.getHiddenWordsForFamily(packId, familyId) : []
  }

  /** What the author hides somewhere in the list and shows nowhere. */
  getUnwantedWords(packId: string): readonly string[] {
    return this.lists.get(packId)?.unwantedWords ?? []
  }

  /** Scores the lists that are about to be shown; their summaries then tell how complex they are. */
  async scoreLists(ids: readonly string[], rest?: () => Promise<void>): Promise<void> {
    for (const id of ids) {
      const list = this.lists.get(id)
      if (!list || list.score) continue
      const score = await scoreList(list.pack.words, rest)
      if (!score) return
      if (this.lists.get(id) === list) this.lists.set(id, list.withScore(score))
    }
  }

  /** Takes these lists in place of all that were held before. Whose words are the same keep their score. */
  protected hold(lists: readonly WordList[]): void {
    const held = new Map<string, HeldList>()
    for (const list of lists) {
      if (!list?.id || !Array.isArray(list.words)) {
        Logger.warn(this.tag, 'Invalid list format', { id: list?.id })
        continue
      }
      const words = list.words.filter(isWord)
      const before = this.lists.get(list.id)
      const score = before?.score && hasSameWords(before.pack.words, words) ? before.score : undefined
      Logger.debug(this.tag, 'Pack added', { id: list.id, wordCount: words.length })
      held.set(list.id, new HeldList({ ...list, words }, this.origin, this.name, score))
    }
    this.lists = held
  }

  /** Takes over what has just been written, by id; null for a list that is gone. */
  take(written: ReadonlyMap<string, WordList | null>): void {
    const lists = new Map<string, WordList | null>([...this.lists].map(([id, held]) => [id, held.list]))
    for (const [id, list] of written) lists.set(id, list)
    this.hold([...lists.values()].filter(list => list !== null))
  }

  protected get size() {
    let totalWords = 0
    for (const { pack } of this.lists.values()) totalWords += pack.words.length
    return { packCount: this.lists.size, totalWords }
  }

  protected override hasTheme(themes: readonly string[], wanted: string): boolean {
    return themes.some(theme => theme.toLowerCase().includes(wanted.toLowerCase()))
  }

  private wordsOf(packId?: string): readonly PackWord[] {
    if (packId) return this.lists.get(packId)?.words ?? []
    return Array.from(this.lists.values(), ({ words }) => words).flat()
  }

  private find(word: string, packId?: string): PackWord | undefined {
    const text = listWord(word)
    return this.wordsOf(packId).find(other => listWord(other.word) === text)
  }
}

const isWord = (entry: WordListEntry | null) => typeof entry?.word === 'string'

const hasSameWords = (before: readonly WordListEntry[], after: readonly WordListEntry[]) =>
  before.length === after.length && before.every(({ word }, index) => word === after[index]?.word)
