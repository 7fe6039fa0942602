/*
 * Checks where the long list scrolls when it is asked for a row by its index. The test renderer
 * lays nothing out, so the tests call the onLayout handlers with sizes of their own and then
 * compare the offset given to the scroll view's mocked scrollTo. Rows are 40 high, which makes
 * each expected offset a plain sum.
 */
import { createRef } from 'react'
import { ScrollView, Text } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { LongList, type LongListHandle } from '@/design'

// With no data, index 0 does not exist. The handle is still there, so a caller may use it after a
// search has emptied the list.
test('a list that shows nothing any more can still be asked to go to its start', async () => {
  const list = createRef<LongListHandle>()
  await act(() => {
    create(
      <LongList ref={list} data={[]} keyOf={String} rowHeight={40} renderItem={() => <Text>row</Text>} />,
    )
  })
  expect(() => list.current?.scrollToIndex({ index: 0 })).not.toThrow()
})

test('a row far below a header is gone to before it has ever been drawn', async () => {
  const list = createRef<LongListHandle>()
  let page: ReactTestRenderer | undefined
  await act(() => {
    page = create(
      <LongList
        ref={list}
        data={Array.from({ length: 100 }, (_, index) => index)}
        keyOf={String}
        rowHeight={40}
        renderItem={() => <Text>row</Text>}
        ListHeaderComponent={<Text>head</Text>}
      />,
    )
  })
  const head = page?.root.findByProps({ children: 'head' })
  const layout = { x: 0, y: 0, width: 300, height: 500 }
  await act(() => {
    // Which wrapper measures the header is up to the list, so the size is told to every ancestor
    // that listens. The header thus counts as 500 high.
    for (let node = head?.parent; node; node = node.parent) node.props.onLayout?.({ nativeEvent: { layout } })
  })
  await act(() => list.current?.scrollToIndex({ index: 99, animated: false }))
  expect(page?.root.findByType(ScrollView).instance.scrollTo).toHaveBeenCalledWith(
    expect.objectContaining({ y: 500 + 99 * 40 }),
  )
  await act(() => page?.unmount())
})

test('the row that is asked for comes into the middle of what the player leaves free', async () => {
  const list = createRef<LongListHandle>()
  let page: ReactTestRenderer | undefined
  await act(() => {
    page = create(
      <LongList
        ref={list}
        data={Array.from({ length: 100 }, (_, index) => index)}
        keyOf={String}
        rowHeight={40}
        coveredBelow={100}
        renderItem={() => <Text>row</Text>}
      />,
    )
  })
  const scroller = page?.root.findByType(ScrollView)
  await act(() => scroller?.props.onLayout({ nativeEvent: { layout: { width: 300, height: 400 } } }))
  await act(() => list.current?.scrollToIndex({ index: 50, viewPosition: 0.5, animated: false }))
  // Of the height of 400 the player covers 100, which leaves 300. A row of 40 in the middle of
  // that has 130 above it, so row 50, which starts at 2000, needs an offset of 1870. Without
  // coveredBelow it would be 1820, and the row would sit too low.
  expect(scroller?.instance.scrollTo).toHaveBeenCalledWith(
    expect.objectContaining({ y: 50 * 40 - (400 - 100 - 40) / 2 }),
  )
  await act(() => page?.unmount()) // it would go on drawing rows
})
