import { type ReactNode, useSyncExternalStore } from 'react'
import { Dimensions } from 'react-native'
import { pageHeight } from './pageHeight'
import { useTextScale } from './textScale'

export type Breakpoint = 'phone' | 'tablet' | 'desktop'

/** The narrowest window of each class. */
export const BREAKPOINTS: Record<Breakpoint, number> = { phone: 0, tablet: 768, desktop: 1280 }

/** Lower than this is a phone on its side, or a page at 200 %. */
export const LOW_WINDOW = 480

/** Lower than this, a page at 400 %, a tool's screen has no room for the player besides. */
export const LOWEST_WITH_PLAYER = 300
/** A low window as wide as this has room for two halves side by side. */
const TWO_HALVES = 560
/** Narrower than this, for its text, is a phone's page at 200 %: what stands side by side elsewhere stands one below the other. */
const NARROW_WINDOW = 280

/** For showing the app at phone size inside a larger window. */
export const FRAME_WIDTH = 540
export const FRAME_HEIGHT = 844

export function breakpointOf(width: number): Breakpoint {
  if (width >= BREAKPOINTS.desktop) return 'desktop'
  return width >= BREAKPOINTS.tablet ? 'tablet' : 'phone'
}

export function useResponsiveLayout() {
  const { width, height } = useFrameDimensions()
  const isNarrow = width / useTextScale() < NARROW_WINDOW
  return {
    width,
    height,
    breakpoint: breakpointOf(width),
    isLandscape: width > height,
    isLow: height < LOW_WINDOW,
    isLowest: height < LOWEST_WITH_PLAYER,
    isOnItsSide: height < LOW_WINDOW && width >= TWO_HALVES,
    isNarrow,
    /** Beside a tool. In a narrow window the player is twice as high. */
    hasRoomForPlayer: height >= (isNarrow ? LOW_WINDOW : LOWEST_WITH_PLAYER),
  }
}

let frame = { width: 0, height: 0 }

/** The size of the area that the app draws in. The on-screen keyboard covers a part of it and changes nothing. */
export function getFrameDimensions() {
  const window = Dimensions.get('window')
  const [width, height] = [window.width, Math.max(window.height, pageHeight())]
  if (width !== frame.width || height !== frame.height) frame = { width, height }
  return frame
}

export function followWindow(listener: () => void): () => void {
  const subscription = Dimensions.addEventListener('change', listener)
  return () => subscription.remove()
}

export const useFrameDimensions = () => useSyncExternalStore(followWindow, getFrameDimensions)

export function WebPhoneFrame({ children }: { children: ReactNode }) {
  return children
}
