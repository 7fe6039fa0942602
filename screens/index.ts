// Every screen but the first. The browser fetches them as one file right after the start.
export { PlaceholderScreen } from './PlaceholderScreen'
export { ThemeViewerScreen } from './ThemeViewerScreen'
