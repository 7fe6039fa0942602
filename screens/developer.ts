// The developer's tools and screens. Only developer mode fetches this file.
export { DevTools } from '@/components/dev'
export { DebugInfoScreen } from './DebugInfoScreen'
export { NewDesignScreen } from './NewDesignScreen'
export { ThemeViewerScreen } from './ThemeViewerScreen'
export { ThemeViewerV2Screen } from './ThemeViewerV2Screen'
