/*
 * Turns the platform's app states into two events, one for leaving the foreground and one for
 * returning. Every state but "active" counts as away, and the last state told is kept for the
 * getters.
 */
import { type AppStateName, appState } from '@/platform/appState'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'

const TAG = '[AppLifecycleManager]'

let current: AppStateName = appState.current()
let stop: (() => void) | null = null

const isAway = (state: AppStateName) => state !== 'active'

function follow(next: AppStateName) {
  const wasAway = isAway(current)
  current = next
  // From "inactive" to "background" the app stays away, so only the state changes.
  if (isAway(next) === wasAway) return
  if (isAway(next)) {
    Logger.debug(TAG, 'Entered background — suspending game UI')
    EventBus.emit('LOCK_SCREEN_ENTERED', { appState: next })
  } else {
    Logger.debug(TAG, 'Returned to foreground — resuming game UI')
    EventBus.emit('LOCK_SCREEN_EXITED', { appState: 'active' })
  }
}

/** Announces when the app leaves the foreground and when it comes back. */
export const AppLifecycleManager = {
  initialize() {
    // A second call keeps the first subscription; destroy makes room for another.
    stop ??= appState.subscribe(follow)
  },
  destroy() {
    stop?.()
    stop = null
  },
  isLockScreenMode: () => isAway(current),
  getAppState: () => current,
}
