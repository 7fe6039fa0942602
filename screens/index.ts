// Every screen but the first. The browser fetches them as one file right after the start.
export {
  DownloadQueueIndicator,
  MagicDictionaryHost,
  Player,
  ReviewPopupHost,
  StreakAlertHost,
  startUp,
  WebSidebarVariant,
} from '@/components'
export { loadGrid } from '@/game/grid'
export { DebugInfoScreen } from './DebugInfoScreen'
export { GameEndScreen } from './GameEndScreen'
export { HomeMenuScreen } from './HomeMenuScreen'
export { LyrivoPlayScreen } from './LyrivoPlayScreen'
export { NewDesignScreen } from './NewDesignScreen'
export { OnboardingScreen } from './OnboardingScreen'
export { PlaceholderScreen } from './PlaceholderScreen'
export { PlayMenuScreen } from './PlayMenuScreen'
export { ThemeViewerScreen } from './ThemeViewerScreen'
