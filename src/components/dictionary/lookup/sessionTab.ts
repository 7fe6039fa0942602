export type DictionaryTab = 'stats' | 'definition' | 'rhymes' | 'related' | 'breakdown'

/** The tab on which the next dictionary opens while the player stays on one screen. */
let remembered: DictionaryTab = 'rhymes'

export const getSessionTab = () => remembered

export function setSessionTab(tab: DictionaryTab) {
  remembered = tab
}

export const resetSessionTab = () => setSessionTab('rhymes')
