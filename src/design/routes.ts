import type { NativeStackScreenProps } from '@react-navigation/native-stack'

/** What a screen reads of its route. */
export type RouteParams = {
  Splash: undefined
  Onboarding: { replay?: boolean } | undefined
  HomeMenu: undefined
  About: undefined
  AccountSettings: undefined
  ContentFilterSettings: undefined
  AudioSync: undefined
  PlayMenu: { gameMode?: string; preselectWordListId?: string; preselectWordListSource?: string } | undefined
  LyrivoPlay: undefined
  GameEnd: undefined
  StatsAndStreaks: undefined
  /** How many words stand there at first, and with how many rhymes each. */
  RandomWordGenerator: { wordCount?: number; rhymesPerWord?: number } | undefined
  ChooseYourVibe: { fromPlayMenu?: boolean } | undefined
  BeatLibrary: { fromPlayMenu?: boolean } | undefined
  BeatSettings: undefined
  DebugInfo: undefined
  Queue: undefined
  TapMode: { bpm?: number } | undefined
  EndlessPlay: undefined
  ArtistBio: { beatId?: string; artistName?: string } | undefined
  RhymeDictionary: undefined
  DataSystems: { initialTab?: string } | undefined
  MyContent: undefined
  ThemeViewer: undefined
  NewDesign: undefined
  ThemeViewerV2: undefined
  OperatingPlan: undefined
  OpenSourceLicenses: undefined
  FAQ: undefined
}

export type RouteName = keyof RouteParams

/** While one of these is on screen, the lock screen's media controls are off. */
export const GAMEPLAY_ROUTES: ReadonlySet<RouteName> = new Set([
  'LyrivoPlay',
  'EndlessPlay',
  'TapMode',
  'GameEnd',
])

/** Every screen component takes these. */
export type ScreenProps<Route extends RouteName> = NativeStackScreenProps<RouteParams, Route>

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}
