import type { Splash } from './types'

/** The page's own text stands there until the app draws over it. */
export const splash: Splash = { hold() {}, hide() {} }
