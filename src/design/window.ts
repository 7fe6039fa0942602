import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'

export type Breakpoint = 'phone' | 'tablet' | 'desktop'

/** The narrowest window of each class. */
export const BREAKPOINTS: Record<Breakpoint, number> = { phone: 0, tablet: 768, desktop: 1280 }

/** Lower than this is a phone on its side, or a page at 200 %. */
export const LOW_WINDOW = 480

/** For showing the app at phone size inside a larger window. */
export const FRAME_WIDTH = 540
export const FRAME_HEIGHT = 844

export function breakpointOf(width: number): Breakpoint {
  if (width >= BREAKPOINTS.desktop) return 'desktop'
  return width >= BREAKPOINTS.tablet ? 'tablet' : 'phone'
}

export function useResponsiveLayout() {
  const { width, height } = useWindowDimensions()
  return {
    width,
    height,
    breakpoint: breakpointOf(width),
    isLandscape: width > height,
    isLow: height < LOW_WINDOW,
  }
}

/** The size of the area that the app draws in. */
export function useFrameDimensions() {
  const { width, height } = useWindowDimensions()
  return { width, height }
}

export function WebPhoneFrame({ children }: { children: ReactNode }) {
  return children
}
