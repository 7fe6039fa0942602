import { isNewcomer } from '@/components/start'
import {
  type NavigationRef,
  ROUTE_TITLES,
  type RouteName,
  useDevMode,
  usePlayerBottomPadding,
  useRouteName,
} from '@/design'
import { backRequest } from '@/platform/backRequest'
import type { NavItem } from './navItems'

const HOME_ROUTES: ReadonlySet<RouteName | undefined> = new Set([
  undefined,
  'HomeMenu',
  'Splash',
  'Onboarding',
])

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
    route,
    isHome: HOME_ROUTES.has(route),
    isDevMode,
    title: (route && ROUTE_TITLES[route]) ?? { title: route as string, icon: undefined },
    /** Until the app has started, and in their first tutorial, nobody walks past it. */
    isResting: !route || route === 'Splash' || (route === 'Onboarding' && isNewcomer()),
    /** The player lies over the lower end of the entries. */
    bottomPadding: usePlayerBottomPadding(),
    hasPlayer: PLAYER_ROUTES.has(route),
    open: ({ route, params }: NavItem) => navigation.navigate(...([route, params] as never)),
    goBack: () => (navigation.canGoBack() ? backRequest.send() : navigation.navigate('HomeMenu')),
  }
}
