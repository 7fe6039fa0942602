import type { RouteName } from '@/design'

let hasEntered = false

/** The shortcuts to the library lead to the vibe picker first and to the library itself from then on. */
export function consumeBeatLibraryEntryRoute(): Extract<RouteName, 'ChooseYourVibe' | 'BeatLibrary'> {
  if (hasEntered) return 'BeatLibrary'
  hasEntered = true
  return 'ChooseYourVibe'
}
