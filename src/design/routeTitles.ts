/*
 * Maps routes to the title and icon that stand for their screens. The `satisfies` clause demands
 * an entry for each route except Splash, Onboarding and HomeMenu, so a new route without a title
 * fails type checking. The declared type is still Partial, so whoever looks up a title has to
 * handle undefined.
 */
import type { IconName } from './icons/AppIcon'
import type { RouteName } from './routes'

interface Title {
  /**
   * Not unique: ChooseYourVibe and BeatLibrary share 'Beat Library', so a title cannot serve as a
   * key.
   */
  title: string
  /**
   * Absent for screens such as GameEnd and FAQ, so a heading has to work without it.
   */
  icon?: IconName
}

/** What players call each screen, except for those that show the logo instead. */
export const ROUTE_TITLES: Partial<Record<RouteName, Title>> = {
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
  ThemeViewerV2: { title: 'Theme Tokens', icon: 'diamond' },
  NewDesign: { title: 'New Design', icon: 'bolt' },
  OperatingPlan: { title: 'Operating Plan', icon: 'chart' },
  DebugInfo: { title: 'Debug Info' },
} satisfies Record<Exclude<RouteName, 'Splash' | 'Onboarding' | 'HomeMenu'>, Title>
