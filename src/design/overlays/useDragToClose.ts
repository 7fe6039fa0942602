import { useEffect, useRef, useState } from 'react'
import { PanResponder } from 'react-native'
import type { Motion } from '../motion'

/** Further down than this a drag is meant; before, it may be a tap. */
const SLOP = 6
const CLOSES_PAST = 120
/** Points in a millisecond. */
const FLICK = 0.5
const SPRING_BACK_MS = 220

/** The sheet follows a finger that pulls it down, and closes when it went far or fast enough. */
export function useDragToClose(slide: Motion, isOpen: boolean, onClose: () => void) {
  const sheet = useRef({ isOpen, onClose })
  useEffect(() => {
    sheet.current = { isOpen, onClose }
  })
  const [responder] = useState(() => {
    // A sheet that is closing already goes its way, whatever the finger does.
    const springBack = () => {
      if (sheet.current.isOpen) void slide.to({ y: 0 }, SPRING_BACK_MS)
    }
    let begunAt = 0 // what was pulled before counts too
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => {
        begunAt = dy
        return dy > SLOP && dy > Math.abs(dx)
      },
      onPanResponderMove: (_, { dy }) => {
        if (sheet.current.isOpen) slide.set({ y: Math.max(0, begunAt + dy) })
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        if (begunAt + dy > CLOSES_PAST || vy > FLICK) sheet.current.onClose()
        else springBack()
      },
      onPanResponderTerminate: springBack,
    })
  })
  return responder.panHandlers
}
