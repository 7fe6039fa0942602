import type { NavigationContainerRefWithCurrent } from '@react-navigation/native'
import { useCallback, useSyncExternalStore } from 'react'
import type { RouteName, RouteParams } from './routes'

export type NavigationRef = NavigationContainerRefWithCurrent<RouteParams>

/** The route in front, for what stands beside the routes; undefined until the first one is there. */
export function useRouteName(navigation: NavigationRef): RouteName | undefined {
  const subscribe = useCallback(
    (onChange: () => void) => navigation.addListener('state', onChange),
    [navigation],
  )
  return useSyncExternalStore(subscribe, () =>
    navigation.isReady() ? (navigation.getCurrentRoute()?.name as RouteName) : undefined,
  )
}
