import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import type { View } from 'react-native'
import { within } from '@/core'
import { type PagerHandle, useReaderInside, useReducedMotion } from '@/design'
import { clock } from '@/platform/clock'

const ADVANCE_MS = 8000
const TOUCH_PAUSE_MS = 30_000

/**
 * Which of the cards is shown. It stays when others come or go before it; when it goes itself, the one that has taken
 * its place follows.
 */
function useShownCard(ids: readonly string[]) {
  const [shown, setShown] = useState({ id: ids[0], index: 0 })
  const place = shown.id === undefined ? -1 : ids.indexOf(shown.id)
  const index = place < 0 ? within(shown.index, 0, ids.length - 1) : place
  const show = (card: number) => setShown({ id: ids[card], index: card })
  if (shown.id !== ids[index] || shown.index !== index) show(index)
  return { index, show }
}

/**
 * Turns the cards by itself and by hand, in a circle: a copy of the last card stands before the first, and one of the
 * first behind the last.
 */
export function useCarousel({ ids, isResting }: { ids: readonly string[]; isResting: boolean }) {
  const area = useRef<View>(null)
  const pager = useRef<PagerHandle>(null)
  const { index, show } = useShownCard(ids)
  const [isPaused, setPaused] = useState(false)
  const stopPause = useRef(() => {})
  const isTouched = useRef(false)
  const isStill = useReducedMotion()
  const isFocused = useIsFocused()
  const isRead = useReaderInside(area)

  const count = ids.length
  const isLooping = count > 1
  const pageOf = (card: number) => (isLooping ? card + 1 : card)

  const goTo = (card: number) => {
    show(card)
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
    show(card)
    if (pageOf(card) !== page) pager.current?.goTo(pageOf(card), { animated: false })
  }

  const latest = useRef({ advance() {}, begin() {} })
  useEffect(() => {
    latest.current = {
      advance: () => goTo((index + 1) % count),
      begin() {
        show(0)
        pager.current?.goTo(pageOf(0), { animated: false })
      },
    }
  })
  const isTurning = isLooping && isFocused && !isResting && !isPaused && !isRead && !isStill
  useEffect(() => {
    if (isTurning) return clock.every(ADVANCE_MS, () => latest.current.advance())
  }, [isTurning])

  useFocusEffect(
    useCallback(() => {
      latest.current.begin()
      setPaused(false)
      return () => stopPause.current()
    }, []),
  )

  return { area, pager, index, page: pageOf(index), isLooping, goTo, pause, touch, onRest }
}
