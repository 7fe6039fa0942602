import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { useScrollRest } from './useScrollRest'

export interface PagerHandle {
  goTo: (page: number, options: { animated: boolean }) => void
}

interface PagerProps {
  /** Of one page, which is also how far a swipe goes. */
  width: number
  pages: readonly { key: string; content: ReactNode }[]
  /** Where it stands at first, and at once when its width or pages change. */
  page: number
  onRest: (page: number) => void
  ref?: Ref<PagerHandle>
}

/** Pages further away than this are empty until they come nearer. */
const DRAWN_AROUND = 8

/** Pages side by side, turned with a swipe. Only the one that is seen can be reached. */
export function Pager({ width, pages, page, onRest, ref }: PagerProps) {
  const scroller = useRef<ScrollView>(null)
  const rest = useScrollRest(scroller, x => width > 0 && onRest(Math.round(x / width)))
  const goTo: PagerHandle['goTo'] = (to, { animated }) =>
    scroller.current?.scrollTo({ x: to * width, animated })
  useImperativeHandle(ref, () => ({ goTo }))

  // Said anew at each page, it would stop a card that is on its way.
  const [begin] = useState({ x: page * width, y: 0 })
  const start = useRef(page)
  start.current = page
  const order = pages.map(({ key }) => key).join()
  useLayoutEffect(() => {
    if (order) scroller.current?.scrollTo({ x: start.current * width, animated: false })
  }, [width, order])

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      contentOffset={begin}
      {...rest}
    >
      {pages.map(({ key, content }, index) => (
        <View key={key} aria-hidden={index !== page} style={[styles.page, { width }]}>
          {Math.abs(index - page) <= DRAWN_AROUND && content}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ page: { alignItems: 'center' } })
