// What the first screen and the app's frame are made of. The browser fetches the rest of this folder later.
export { DownloadQueueIndicator } from './downloads/DownloadQueueIndicator'
export * from './playback'
export * from './player'
export { SplashBall } from './splash/SplashBall'
export { useStartUp } from './splash/useStartUp'
export { MagicDictionaryHost } from './words/MagicDictionaryHost'
