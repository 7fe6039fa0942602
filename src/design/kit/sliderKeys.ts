import { Platform } from 'react-native'
import { isShortcut } from '../focus/isShortcut'

const STEPS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  Home: -Infinity,
  End: Infinity,
}

/** The keys of a slider in the browser. Home and End ask for infinitely many steps, up to its end. */
export const sliderKeys = (move: (steps: number) => void) =>
  Platform.OS === 'web' && {
    onKeyDown(event: KeyboardEvent) {
      const steps = STEPS[event.key]
      if (!steps || isShortcut(event)) return
      event.preventDefault()
      move(steps)
    },
  }
