import { type RefObject, useEffect, useRef, useState } from 'react'
import { PanResponder, type View } from 'react-native'
import { within } from '@/core'
import { ignoreDragClick } from '@/design'

/** A tap may tremble by less. */
const START_PX = 4

interface Drag {
  first: number
  last: number
  /** Gets the share of the beat under the finger, and null once it has left. */
  onDrag: (share: number | null) => void
  onSeek: (share: number) => void
}

/** Lets a finger pull along the bar. The beat moves when it lifts: a stream cannot follow it. */
export function useSeekDrag(bar: RefObject<View | null>, drag: Drag) {
  const latest = useRef(drag)
  useEffect(() => {
    latest.current = drag
  })
  const [handlers] = useState(() => {
    let box = { x: 0, width: 0 }
    let share: number | null = null
    let isHeld = false
    const follow = (pageX: number) => {
      if (box.width === 0) return
      const { first, last, onDrag } = latest.current
      share = within((pageX - box.x) / box.width, first, last)
      onDrag(share)
    }
    const leave = () => {
      isHeld = false
      share = null
      latest.current.onDrag(null)
    }
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > Math.max(START_PX, Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant({ nativeEvent: { pageX } }) {
        isHeld = true
        box = { x: 0, width: 0 }
        bar.current?.measureInWindow((x, _, width) => {
          if (!isHeld) return // a flick may end before the bar knows where it stands
          box = { x, width }
          follow(pageX)
        })
      },
      onPanResponderMove: ({ nativeEvent }) => follow(nativeEvent.pageX),
      onPanResponderRelease() {
        ignoreDragClick()
        if (share !== null) latest.current.onSeek(share)
        leave()
      },
      onPanResponderTerminate: leave,
    }).panHandlers
  })
  return handlers
}
