import type {
  FocusChoice,
  FocusHeading,
  UseArrowKeys,
  UseCovered,
  UseFocusAbove,
  UseFocusWhileOpen,
  UseInheritedFocus,
  UseScreenFocus,
  UseSpaceBar,
} from './types'

// A phone's screen reader does all of this by itself.

export const focusHeading: FocusHeading = () => {}
export const focusAwaited = () => false
export const useScreenFocus: UseScreenFocus = () => {}
export const useFocusWhileOpen: UseFocusWhileOpen = () => {}
export const focusChoice: FocusChoice = () => {}
export const useInheritedFocus: UseInheritedFocus = () => {}
export const useSpaceBar: UseSpaceBar = () => {}
export const useArrowKeys: UseArrowKeys = () => {}
export const useCovered: UseCovered = () => {}
export const useFocusAbove: UseFocusAbove = () => {}
