/*
 * Derives the app's state from the page's visibility, so it never reports 'inactive'.
 */
import type { AppState } from './types'

export type { AppStateName } from './types'

const current = () => (document.visibilityState === 'hidden' ? 'background' : 'active')

export const appState: AppState = {
  current,
  subscribe(listener) {
    const tell = () => listener(current())
    // A page that is closed says no more than this.
    const leave = () => listener('background')
    document.addEventListener('visibilitychange', tell)
    window.addEventListener('pagehide', leave)
    // Removal needs the very functions that were added, hence the named constants. A closing page
    // may report 'background' twice.
    return () => {
      document.removeEventListener('visibilitychange', tell)
      window.removeEventListener('pagehide', leave)
    }
  },
}
