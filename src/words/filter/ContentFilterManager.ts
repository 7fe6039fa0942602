import { Logger, messageOf, PreferencesManager } from '@/core'
import { plainWord } from '../plainWord'
import { RhymeManager } from '../rhymes/RhymeManager'
import { CATEGORY_OF, FILTER_LISTS, type FilterCategory, SEED_PHONEMES } from './filterLists'
import { basesOf, piecesOf, withoutHarmless } from './wordForms'

const TAG = '[ContentFilterManager]'
const RESTRICTED = ['banned', 'profanityStrong', 'sexual'] as const
const TOGGLEABLE = ['profanity', 'toilet', 'singleLetters'] as const

export interface FilterCategoryInfo {
  restricted: boolean
  toggleable: boolean
  count: number
}

/** Says which words may be shown. Three categories are always hidden, three as the player likes. */
class ContentFilter {
  private stopFollowing?: () => void

  initialize(): void {
    if (this.stopFollowing) return
    let known = enabledCategories().join()
    this.stopFollowing = PreferencesManager.subscribe(() => {
      const now = enabledCategories().join()
      if (now !== known) this.clearRhymes()
      known = now
    })
    const restricted = RESTRICTED.reduce((sum, category) => sum + FILTER_LISTS[category].size, 0)
    Logger.info(TAG, 'Initialized', { restricted, enabled: enabledCategories() })
  }

  destroy(): void {
    this.stopFollowing?.()
    this.stopFollowing = undefined
  }

  isRestricted(word?: string): boolean {
    return isListed(word, RESTRICTED)
  }

  /** Such a word cannot even be looked up. */
  isHardBlocked(word?: string): boolean {
    return isListed(word, ['banned'])
  }

  /** Such a word is never shown, but may be rhymed on. */
  isSeedable(word?: string): boolean {
    return isListed(word, ['profanityStrong', 'sexual'])
  }

  getSeedPhonemes(word?: string): readonly string[] | undefined {
    return word ? SEED_PHONEMES.get(plainWord(String(word))) : undefined
  }

  isHidden(word?: string): boolean {
    return isListed(word, RESTRICTED) || isListed(word, enabledCategories())
  }

  /** Leaves out the items whose word is hidden; an item without a word stays. */
  filterWords<T>(items: readonly T[], getWord: (item: T) => string | undefined = String): readonly T[] {
    if (!Array.isArray(items) || items.length === 0) return items
    const hidden = [...RESTRICTED, ...enabledCategories()]
    return items.filter(item => !isListed(getWord(item), hidden))
  }

  getCategories(): Record<FilterCategory, FilterCategoryInfo> {
    const rows = [...RESTRICTED, ...TOGGLEABLE].map(category => {
      const restricted = RESTRICTED.some(other => other === category)
      return [category, { restricted, toggleable: !restricted, count: FILTER_LISTS[category].size }]
    })
    return Object.fromEntries(rows)
  }

  getWords(category: FilterCategory): string[] {
    return [...(FILTER_LISTS[category] ?? [])].sort()
  }

  private clearRhymes(): void {
    try {
      RhymeManager.clearCache()
    } catch (failure) {
      Logger.warn(TAG, 'Failed to clear rhyme cache', { error: messageOf(failure) })
    }
  }
}

export const ContentFilterManager = new ContentFilter()

/** Until the player's choice is known, everything that can be hidden is. */
function enabledCategories(): FilterCategory[] {
  const { isInitialized, preferences } = PreferencesManager
  return TOGGLEABLE.filter(category => !isInitialized || preferences.contentFilters?.[category] !== false)
}

/** Also in another form or spelling, and as part of a phrase. */
function isListed(word: string | undefined, categories: readonly FilterCategory[]): boolean {
  const text = word ? plainWord(String(word)) : ''
  const isFound = piecesOf(text).some(piece => {
    const category = categoryOf(piece)
    return category !== undefined && categories.includes(category)
  })
  if (!isFound) return false
  const rest = withoutHarmless(text)
  return rest === text || isListed(rest, categories)
}

function categoryOf(word: string): FilterCategory | undefined {
  for (const base of basesOf(word)) {
    const category = CATEGORY_OF.get(base)
    if (category) return category
  }
  return undefined
}
