import { plainText } from '@/core'
/** The items whose text holds what was typed, however it is written. All of them when that is nothing. */
export function foundBy<Item>(
  search: string,
  items: readonly Item[],
  textOf: (item: Item) => string,
): readonly Item[] {
  const wanted = plainText(search)
  return wanted ? items.filter(item => plainText(textOf(item)).includes(wanted)) : items
}
