import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'
import type {
  FocusChoice,
  FocusHeading,
  UseArrowKeys,
  UseCovered,
  UseFocusAbove,
  UseFocusWhileOpen,
  UseInheritedFocus,
  UseReaderInside,
  UseScreenFocus,
  UseSpaceBar,
} from './types'

// A phone's screen reader does nearly all of this by itself.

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

export const useReaderInside: UseReaderInside = function useReaderInside() {
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setOn)
    AccessibilityInfo.isScreenReaderEnabled().then(setOn, () => {}) // unknown means: off
    return () => subscription.remove()
  }, [])
  return isOn
}
