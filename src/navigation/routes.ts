import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { OnboardingScreen } from '@screens/OnboardingScreen'
import { SplashScreen } from '@screens/SplashScreen'
import { firstPage } from '@/components/start'
import type { RouteName } from '@/design'
import { type AnyScreen, type LaterCode, laterCode } from './laterCode'

export interface Route {
  screen: LaterCode
  /** Where the first design has a screen of its own. */
  firstDesign?: LaterCode
  options?: NativeStackNavigationOptions
  /** Stands below the spinner while the screen's code is on its way. */
  label?: string
  /** Fetched only when it is opened. */
  isRare?: boolean
}

type Screens = typeof import('@screens/index')

const atHand = (screen: AnyScreen): LaterCode => ({ screen, load: async () => {} })

export async function fetchStartCode() {
  await firstPage.seen
  return import('@/components/tutorial')
}

/** The start and the tutorial need a part of that code earlier, so it comes first. */
async function fetchScreens(): Promise<Screens> {
  await fetchStartCode()
  return import('@screens/index')
}

const later = (pick: (screens: Screens) => AnyScreen) => laterCode(async () => pick(await fetchScreens()))

/** No game starts on a grid that cannot be drawn. */
const withGrid = (pick: (screens: Screens) => AnyScreen) =>
  laterCode(async () => {
    const screens = await fetchScreens()
    await screens.loadGrid()
    return pick(screens)
  })

/** What players never open, they never fetch. Each file takes over what those before it have brought. */
async function fetchDeveloperTools() {
  await fetchScreens()
  return import('@screens/developer')
}

const forDevelopers = (pick: (screens: typeof import('@screens/developer')) => AnyScreen) =>
  laterCode(async () => pick(await fetchDeveloperTools()))

const inFirstDesign = (pick: (screens: typeof import('@screens/developer')) => AnyScreen) =>
  laterCode(async () => {
    const [tools, { loadGrid }] = await Promise.all([fetchDeveloperTools(), fetchScreens()])
    await loadGrid()
    return pick(tools)
  })

const forMakers = (pick: (screens: typeof import('@screens/makers')) => AnyScreen) =>
  laterCode(async () => {
    await fetchDeveloperTools()
    return pick(await import('@screens/makers'))
  })

const fade: NativeStackNavigationOptions = { animation: 'fade' }
const noBackGesture: NativeStackNavigationOptions = { gestureEnabled: false }
const transparent: NativeStackNavigationOptions = { contentStyle: { backgroundColor: 'transparent' } }

/** Every route in the order of the stack. */
export const ROUTES: Record<RouteName, Route> = {
  Splash: { screen: atHand(SplashScreen), options: transparent },
  Onboarding: { screen: atHand(OnboardingScreen), options: noBackGesture },
  HomeMenu: { screen: later(screens => screens.HomeMenuScreen), options: { ...fade, ...transparent } },
  About: { screen: later(screens => screens.AboutScreen) },
  AccountSettings: { screen: later(screens => screens.AccountSettingsScreen) },
  ContentFilterSettings: { screen: later(screens => screens.ContentFilterSettingsScreen) },
  AudioSync: { screen: later(screens => screens.AudioSyncScreen) },
  PlayMenu: {
    screen: withGrid(screens => screens.PlayMenuScreenV2),
    firstDesign: inFirstDesign(screens => screens.PlayMenuScreen),
    options: { ...fade, ...transparent },
  },
  LyrivoPlay: {
    screen: withGrid(screens => screens.LyrivoPlayScreen),
    options: { ...fade, ...noBackGesture, ...transparent },
  },
  GameEnd: {
    screen: withGrid(screens => screens.GameEndScreenV2),
    firstDesign: inFirstDesign(screens => screens.GameEndScreen),
    options: fade,
  },
  StatsAndStreaks: { screen: later(screens => screens.StatsAndStreaksScreen), options: transparent },
  RandomWordGenerator: {
    screen: later(screens => screens.RandomWordGeneratorV2),
    firstDesign: inFirstDesign(screens => screens.RandomWordPlayScreen),
  },
  ChooseYourVibe: {
    screen: later(screens => screens.ChooseYourVibeScreen),
    firstDesign: inFirstDesign(screens => screens.ChooseYourVibeScreen),
    options: transparent,
  },
  BeatLibrary: {
    screen: later(screens => screens.BeatLibraryScreen),
    firstDesign: inFirstDesign(screens => screens.BeatLibraryScreen),
  },
  BeatSettings: { screen: later(screens => screens.BeatSettingsScreen) },
  DebugInfo: { screen: forDevelopers(screens => screens.DebugInfoScreen), isRare: true },
  Queue: { screen: later(screens => screens.QueueScreen) },
  TapMode: {
    screen: withGrid(screens => screens.TapModeScreen),
    options: { ...noBackGesture, ...transparent },
  },
  EndlessPlay: {
    screen: withGrid(screens => screens.EndlessPlayScreen),
    options: { ...noBackGesture, ...transparent },
  },
  ArtistBio: {
    screen: later(screens => screens.ArtistBioScreen),
    firstDesign: inFirstDesign(screens => screens.ArtistBioScreen),
  },
  RhymeDictionary: {
    screen: later(screens => screens.RhymeDictionaryScreenV2),
    firstDesign: inFirstDesign(screens => screens.RhymeDictionaryScreen),
  },
  DataSystems: {
    screen: forMakers(screens => screens.DataSystemsScreen),
    label: 'Opening DMS',
    isRare: true,
  },
  MyContent: {
    screen: later(screens => screens.CustomWordListsScreenV2),
    firstDesign: inFirstDesign(screens => screens.MyContentScreen),
  },
  ThemeViewer: { screen: forDevelopers(screens => screens.ThemeViewerScreen), isRare: true },
  NewDesign: { screen: forDevelopers(screens => screens.NewDesignScreen), isRare: true },
  ThemeViewerV2: { screen: forDevelopers(screens => screens.ThemeViewerV2Screen), isRare: true },
  OperatingPlan: { screen: forMakers(screens => screens.OperatingPlanScreen), isRare: true },
  OpenSourceLicenses: { screen: later(screens => screens.OpenSourceLicensesScreen) },
  FAQ: { screen: later(screens => screens.FAQScreen) },
}

/** What stands above the screens. */
export const PARTS = {
  player: later(screens => screens.Player),
  beatMenu: later(screens => screens.BeatMenuHost),
  downloads: later(screens => screens.DownloadQueueIndicator),
  sidebarPlayer: later(screens => screens.WebSidebarVariant),
  wordPages: later(screens => screens.MagicDictionaryHost),
  reviewPopup: later(screens => screens.ReviewPopupHost),
  streakAlert: later(screens => screens.StreakAlertHost),
  devTools: forDevelopers(screens => screens.DevTools),
}

export const ROUTE_NAMES = Object.keys(ROUTES) as RouteName[]

/** While a returning player is on the start page. */
export async function readNews(): Promise<void> {
  const screens = await fetchScreens()
  await screens.readNews()
}

/** Fetches the code of the other screens, so that it is there before anybody opens one. */
export async function loadScreens(): Promise<void> {
  for (const { screen, isRare } of Object.values(ROUTES)) if (!isRare) await screen.load()
}
