import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'

/** True while the player asks the device for less movement. */
export function useReducedMotion(): boolean {
  const [reduced, setReduced] = useState(false)
  useEffect(() => {
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced)
    AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {}) // unknown means: move
    return () => subscription.remove()
  }, [])
  return reduced
}
