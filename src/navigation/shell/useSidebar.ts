import type { NavigationContainerRefWithCurrent } from '@react-navigation/native'
import { useCallback, useSyncExternalStore } from 'react'
import { type RouteName, type RouteParams, useDevMode } from '@/design'
import { type NavItem, ROUTE_TITLES } from './navItems'

export type NavigationRef = NavigationContainerRefWithCurrent<RouteParams>

const HOME_ROUTES: ReadonlySet<RouteName | undefined> = new Set([
  undefined,
  'HomeMenu',
  'Splash',
  'Onboarding',
])

function useRouteName(navigation: NavigationRef): RouteName | undefined {
  const subscribe = useCallback(
    (onChange: () => void) => navigation.addListener('state', onChange),
    [navigation],
  )
  return useSyncExternalStore(subscribe, () =>
    navigation.isReady() ? (navigation.getCurrentRoute()?.name as RouteName) : undefined,
  )
}

const PLAYER_ROUTES: ReadonlySet<RouteName | undefined> = new Set([
  'ThemeViewer',
  'NewDesign',
  'DataSystems',
  'OperatingPlan',
  'MyContent',
])

export type Sidebar = ReturnType<typeof useSidebar>

/** What both designs' sidebars show and do. */
export function useSidebar(navigation: NavigationRef) {
  const route = useRouteName(navigation)
  const isDevMode = useDevMode()
  return {
    isHome: HOME_ROUTES.has(route),
    isDevMode,
    title: (route && ROUTE_TITLES[route]) ?? { title: route as string, icon: undefined },
    /** Until the app has started nobody walks past the age gate. */
    isResting: !route || route === 'Splash',
    hasPlayer: PLAYER_ROUTES.has(route),
    open: ({ route, params }: NavItem) => navigation.navigate({ name: route, params } as never),
    goBack: () => (navigation.canGoBack() ? navigation.goBack() : navigation.navigate('HomeMenu')),
  }
}
