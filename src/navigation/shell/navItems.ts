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

export const MAIN_NAV_ITEMS = NAV_ITEMS.filter(item => item.route !== 'HomeMenu')

/** What the sidebar shows above "Back"; a route that is not listed shows its own name. */
export const ROUTE_TITLES: Partial<Record<RouteName, { title: string; icon?: IconName }>> = {
  PlayMenu: { title: 'Play', icon: 'play' },
  LyrivoPlay: { title: 'Lyrivo', icon: 'mic' },
  EndlessPlay: { title: 'Endless Mode', icon: 'infinity' },
  TapMode: { title: 'Tap Mode', icon: 'tap' },
  GameEnd: { title: 'Results' },
  AccountSettings: { title: 'Settings', icon: 'settings' },
  StatsAndStreaks: { title: 'Stats', icon: 'chart' },
  ChooseYourVibe: { title: 'Beat Library', icon: 'queue' },
  BeatLibrary: { title: 'Beat Library', icon: 'queue' },
  BeatSettings: { title: 'Beat Settings', icon: 'settings' },
  Queue: { title: 'Queue', icon: 'queue' },
  ArtistBio: { title: 'Artist' },
  RandomWordGenerator: { title: 'Random Word Generator', icon: 'dice' },
  RhymeDictionary: { title: 'Rhyme Dictionary', icon: 'book' },
  About: { title: 'About' },
  FAQ: { title: 'FAQ' },
  AudioSync: { title: 'Audio Sync' },
  ContentFilterSettings: { title: 'Content Filter' },
  OpenSourceLicenses: { title: 'Open Source Licenses' },
  DataSystems: { title: 'Data Management', icon: 'folder' },
  MyContent: { title: 'My Custom Word Lists', icon: 'folder' },
  ThemeViewer: { title: 'Design System', icon: 'diamond' },
  NewDesign: { title: 'New Design', icon: 'bolt' },
  OperatingPlan: { title: 'Operating Plan', icon: 'chart' },
  DebugInfo: { title: 'Debug Info' },
}
