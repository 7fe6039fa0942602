import { useRef } from 'react'
import { type GestureResponderEvent, type HostInstance, Pressable, type PressableProps } from 'react-native'
import { isStray, lastPress, notePress, type Press } from '../doubleTap'

const boxOf = (control: unknown) => (control as HostInstance).getBoundingClientRect()
const overlap = (a: DOMRect, b: DOMRect) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom
/** Buttons may shrink while they are pressed. */
const haveSameMiddle = (a: DOMRect, b: DOMRect) =>
  Math.abs(a.left + a.right - b.left - b.right) < 2 && Math.abs(a.top + a.bottom - b.top - b.bottom) < 2

function pressOf({ currentTarget: control, nativeEvent }: GestureResponderEvent): Press {
  const place = boxOf(control)
  return {
    control,
    x: nativeEvent.pageX,
    y: nativeEvent.pageY,
    isThere(next) {
      const now = boxOf(control)
      return haveSameMiddle(now, place) && !overlap(now, boxOf(next.control))
    },
  }
}

/** What everything that answers to a press is made of. On a phone it ignores the stray half of a double press. */
export function PressArea({ onPress, ...pressable }: PressableProps) {
  const first = useRef(lastPress())
  const hear = (event: GestureResponderEvent) => {
    const hasPlace = event.nativeEvent.pageX !== undefined // none by key or screen reader
    if (hasPlace) {
      const press = pressOf(event)
      if (isStray(press, first.current)) return
      notePress(press)
    }
    onPress?.(event)
  }
  return (
    <Pressable
      {...pressable}
      onTouchStart={() => {
        first.current = lastPress()
      }}
      onPress={onPress && hear}
    />
  )
}
