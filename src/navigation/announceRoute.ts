import { AnalyticsManager, EventBus } from '@/core'
import { GAMEPLAY_ROUTES, type RouteName, ThemeTracker } from '@/design'

/** Tells the rest of the app that another route has the focus. */
export function announceRoute(name: RouteName, previous: RouteName) {
  AnalyticsManager.trackScreenView(name)
  const isPlaying = GAMEPLAY_ROUTES.has(name)
  if (isPlaying !== GAMEPLAY_ROUTES.has(previous)) {
    EventBus.emit('LOCK_SCREEN_ENABLED_CHANGED', { enabled: !isPlaying })
  }
  // A screen that has just been made began its own record before it was drawn.
  if (ThemeTracker.getCurrentRoute() !== name) ThemeTracker.setActiveRoute(name)
}
