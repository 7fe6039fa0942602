import { useEffect, useRef } from 'react'
import { useFrameDimensions } from '../window'

/** For what stands beside a control: in a window of another size the control is elsewhere. */
export function useCloseOnResize(isOpen: boolean, close: () => void): void {
  const frame = useFrameDimensions()
  const last = useRef(frame)
  useEffect(() => {
    if (last.current !== frame && isOpen) close()
    last.current = frame
  })
}
