/** The items whose text holds what was typed, in any case. All of them when that is nothing. */
export function foundBy<Item>(
  search: string,
  items: readonly Item[],
  textOf: (item: Item) => string,
): readonly Item[] {
  const wanted = search.trim().toLowerCase()
  return wanted ? items.filter(item => textOf(item).toLowerCase().includes(wanted)) : items
}
