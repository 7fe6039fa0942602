import type { RouteName } from '@/design'

/** Tells the rest of the app that another route has the focus. */
export function announceRoute(_name: RouteName, _previous: RouteName) {}
