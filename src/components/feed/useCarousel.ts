import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { within } from '@/core'
import { type PagerHandle, useReducedMotion } from '@/design'
import { clock } from '@/platform/clock'

const ADVANCE_MS = 8000
const TOUCH_PAUSE_MS = 30_000

/**
 * Turns `count` cards by itself and by hand, in a circle: a copy of the last card stands before the first, and one
 * of the first behind the last.
 */
export function useCarousel({ count, isResting }: { count: number; isResting: boolean }) {
  const pager = useRef<PagerHandle>(null)
  const [stored, setStored] = useState(0)
  const [isPaused, setPaused] = useState(false)
  const stopPause = useRef(() => {})
  const isTouched = useRef(false)
  const isStill = useReducedMotion()
  const isFocused = useIsFocused()

  const isLooping = count > 1
  const index = within(stored, 0, count - 1)
  const pageOf = (card: number) => (isLooping ? card + 1 : card)

  const goTo = (card: number) => {
    setStored(card)
    pager.current?.goTo(pageOf(card), { animated: !isStill })
  }

  /** A touch holds the cards still for a while. */
  const pause = useCallback(() => {
    stopPause.current()
    setPaused(true)
    stopPause.current = clock.after(TOUCH_PAUSE_MS, () => setPaused(false))
  }, [])

  /** A finger's swipe begins with it; a mouse's or a trackpad's is known by where it ends. */
  const touch = useCallback(() => {
    isTouched.current = true
    pause()
  }, [pause])

  const onRest = (page: number) => {
    if (page === pageOf(index)) return
    if (!isTouched.current) pause()
    isTouched.current = false
    const card = isLooping ? (page - 1 + count) % count : page
    setStored(card)
    if (pageOf(card) !== page) pager.current?.goTo(pageOf(card), { animated: false })
  }

  const advance = useRef(() => {})
  useEffect(() => {
    advance.current = () => goTo((index + 1) % count)
  })
  const isTurning = isLooping && isFocused && !isResting && !isPaused && !isStill
  useEffect(() => {
    if (isTurning) return clock.every(ADVANCE_MS, () => advance.current())
  }, [isTurning])

  useFocusEffect(
    useCallback(() => {
      setStored(0)
      setPaused(false)
      pager.current?.goTo(isLooping ? 1 : 0, { animated: false })
      return () => stopPause.current()
    }, [isLooping]),
  )

  return { pager, index, page: pageOf(index), isLooping, goTo, pause, touch, onRest }
}
