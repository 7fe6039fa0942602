import type { GestureResponderEvent, HostInstance } from 'react-native'
import type { Box } from '@/design'

/** Where a control was pressed: the finger's point; for keyboard and screen reader the control's own box. */
export function anchorOf(event: GestureResponderEvent, then: (anchor: Box) => void) {
  const { pageX, pageY } = event.nativeEvent
  if (pageX || pageY) return then({ x: pageX, y: pageY, width: 0, height: 0 })
  const control = event.currentTarget as unknown as HostInstance
  control.measureInWindow((x, y, width, height) => then({ x, y, width, height }))
}
