// Every screen but the first. The browser fetches them as one file right after the start.
export { loadGrid } from '@/game/grid'
export { DebugInfoScreen } from './DebugInfoScreen'
export { HomeMenuScreen } from './HomeMenuScreen'
export { LyrivoPlayScreen } from './LyrivoPlayScreen'
export { NewDesignScreen } from './NewDesignScreen'
export { OnboardingScreen } from './OnboardingScreen'
export { PlaceholderScreen } from './PlaceholderScreen'
export { ThemeViewerScreen } from './ThemeViewerScreen'
