import type { FocusHeading, UseArrowKeys, UseInheritedFocus, UseScreenFocus } from './types'

// A phone's screen reader does all of this by itself.

export const focusHeading: FocusHeading = () => {}
export const useScreenFocus: UseScreenFocus = () => {}
export const useInheritedFocus: UseInheritedFocus = () => {}
export const useArrowKeys: UseArrowKeys = () => {}
