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
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true, // a mouse has soon left the handle
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dy }) => {
        if (sheet.current.isOpen) slide.set({ y: dy > SLOP ? dy : 0 })
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        if (dy > CLOSES_PAST || (dy > SLOP && vy > FLICK)) sheet.current.onClose()
        else springBack()
      },
      onPanResponderTerminate: springBack,
    })
  })
  return responder.panHandlers
}
