import { plainText } from './plainText'

/** Looks for typed words in the texts of items. Each text is made plain once, not at every letter. */
export function textSearch<Item extends object>(textOf: (item: Item) => string) {
  const texts = new WeakMap<Item, string>()
  const plainOf = (item: Item) => {
    const known = texts.get(item)
    if (known !== undefined) return known
    const text = plainText(textOf(item))
    texts.set(item, text)
    return text
  }
  let last: { items: readonly Item[]; words: string; found: readonly Item[] } | null = null

  return {
    /** Done ahead, so that the first letter finds as fast as the others. */
    prepare: (items: readonly Item[]) => void items.forEach(plainOf),
    find(items: readonly Item[], words: string): readonly Item[] {
      const wanted = plainText(words)
      if (!wanted) return items
      // Whoever types on looks through what was found before.
      const among = last?.items === items && wanted.includes(last.words) ? last.found : items
      const found = among.filter(item => plainOf(item).includes(wanted))
      last = { items, words: wanted, found }
      return found
    },
  }
}
