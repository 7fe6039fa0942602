import type { FocusHeading, UseArrowKeys, UseScreenFocus } from './types'

// A phone's screen reader does all of this by itself.

export const focusHeading: FocusHeading = () => {}
export const useScreenFocus: UseScreenFocus = () => {}
export const useArrowKeys: UseArrowKeys = () => {}
