/*
 * Holds the ordered list of destinations that both sidebars draw from; the order here is the order
 * on screen. An item carries all that navigating needs, so a press can hand it on whole.
 */
import type { IconName, RouteName, RouteParams } from '@/design'

export interface NavItem {
  route: RouteName
  label: string
  icon: IconName
  params?: RouteParams[RouteName]
  highlight?: boolean
}

export const NAV_ITEMS: readonly NavItem[] = [
  { route: 'HomeMenu', label: 'Home', icon: 'house' },
  { route: 'PlayMenu', params: { gameMode: 'classic' }, label: 'Play Lyrivo', icon: 'play' },
  { route: 'RhymeDictionary', label: 'Rhyme Dictionary', icon: 'book' },
  { route: 'RandomWordGenerator', label: 'Random Word Generator', icon: 'dice' },
  { route: 'MyContent', label: 'My Custom Word Lists', icon: 'folder', highlight: true },
  { route: 'ChooseYourVibe', label: 'Beat Library', icon: 'queue' },
  { route: 'StatsAndStreaks', label: 'Stats & Streaks', icon: 'chart' },
  { route: 'AccountSettings', label: 'Settings', icon: 'settings' },
]

/**
 * Home is left out by route, not by position, which leaves seven of eight items.
 */
export const MAIN_NAV_ITEMS = NAV_ITEMS.filter(item => item.route !== 'HomeMenu')
