import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native'
import { clock } from '@/platform/clock'
import { swallow } from '../swallow'

const USUAL_MS = 500

/**
 * The browser's half of Pressable knows no long press by key. With one, Enter and Space press when they are let go,
 * as a finger does, and what opens meanwhile gets none of the held key's repetitions.
 */
export const holdKey = ({ onLongPress, delayLongPress, disabled }: PressableProps) =>
  Platform.OS === 'web' &&
  onLongPress &&
  !disabled && {
    onKeyDown(event: KeyboardEvent & GestureResponderEvent) {
      const button = event.currentTarget as unknown as HTMLElement
      if (
        event.repeat ||
        event.target !== event.currentTarget ||
        (event.key !== 'Enter' && event.key !== ' ')
      )
        return
      event.preventDefault()
      let isHeld = false
      const stopTimer = clock.after(delayLongPress ?? USUAL_MS, () => {
        isHeld = true
        onLongPress(event)
      })
      const end = new AbortController()
      const always = { signal: end.signal, capture: true }
      addEventListener('keydown', next => next.repeat && swallow(next), always)
      addEventListener(
        'keyup',
        next => {
          if (next.key !== event.key) return
          next.preventDefault() // Space would press once more
          end.abort()
          stopTimer()
          if (!isHeld && document.activeElement === button) button.click()
        },
        always,
      )
    },
  }
