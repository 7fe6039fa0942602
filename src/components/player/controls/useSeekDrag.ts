import { type RefObject, useEffect, useRef, useState } from 'react'
import { PanResponder, type View } from 'react-native'
import { within } from '@/core'
import { ignoreDragClick, placeOf } from '@/design'

/** A tap may tremble by less. */
const START_PX = 4

interface Drag {
  /** What is pulled along. The drag ends when something else has come in its place. */
  beatId?: string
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
  const { beatId } = drag
  // biome-ignore lint/correctness/useExhaustiveDependencies: the bar then shows another beat
  useEffect(() => latest.current.onDrag(null), [beatId])
  const [handlers] = useState(() => {
    let box = { x: 0, width: 0 }
    let share: number | null = null
    let isHeld = false
    let heldId: string | undefined
    let finger = ''
    const follow = (pageX?: number) => {
      const { beatId, first, last, onDrag } = latest.current
      if (pageX === undefined || box.width === 0 || beatId !== heldId) return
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
      onPanResponderGrant({ nativeEvent: { identifier, pageX } }) {
        isHeld = true
        finger = identifier
        heldId = latest.current.beatId
        box = { x: 0, width: 0 }
        bar.current?.measureInWindow((x, _, width) => {
          if (!isHeld) return // a flick may end before the bar knows where it stands
          box = { x, width }
          follow(pageX)
        })
      },
      onPanResponderMove: ({ nativeEvent }) => follow(placeOf(finger, nativeEvent)),
      onPanResponderRelease() {
        ignoreDragClick()
        if (share !== null && latest.current.beatId === heldId) latest.current.onSeek(share)
        leave()
      },
      onPanResponderTerminate: leave,
    }).panHandlers
  })
  return handlers
}
