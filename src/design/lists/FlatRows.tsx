import { useImperativeHandle, useRef } from 'react'
import { FlatList, type ViewToken } from 'react-native'
import type { LongListProps } from './types'

const HALF = { itemVisiblePercentThreshold: 50 }

/** Rows of any height, drawn only near the window. */
export function FlatRows<Item>({
  keyOf,
  rowHeight,
  reusesRows,
  rowsAtOnce,
  coveredBelow = 0,
  contentContainerStyle,
  onVisibleRows,
  ref,
  ...list
}: LongListProps<Item>) {
  const tell = useRef(onVisibleRows)
  tell.current = onVisibleRows
  // The list refuses another function later on.
  const onViewable = useRef(({ viewableItems }: { viewableItems: ViewToken[] }) => {
    const rows = viewableItems.flatMap(({ index }) => index ?? [])
    if (rows.length) tell.current?.(Math.min(...rows), Math.max(...rows))
  })
  const rows = list.data?.length ?? 0
  const flatList = useRef<FlatList<Item>>(null)
  useImperativeHandle(
    ref,
    () => ({
      scrollToIndex({ viewPosition = 0, ...target }) {
        if (target.index >= rows) return // React Native throws
        flatList.current?.scrollToIndex({ ...target, viewPosition, viewOffset: -viewPosition * coveredBelow })
      },
    }),
    [coveredBelow, rows],
  )
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      {...list}
      ref={flatList}
      contentContainerStyle={[contentContainerStyle, coveredBelow > 0 && { paddingBottom: coveredBelow }]}
      getItemLayout={
        rowHeight && !list.ListHeaderComponent
          ? (_, index) => ({ length: rowHeight, offset: rowHeight * index, index })
          : undefined
      }
      initialNumToRender={rowsAtOnce ?? 14}
      keyExtractor={keyOf}
      maxToRenderPerBatch={rowsAtOnce ?? 20}
      onScrollToIndexFailed={() => {}}
      onViewableItemsChanged={onVisibleRows && onViewable.current}
      updateCellsBatchingPeriod={16}
      viewabilityConfig={HALF}
      windowSize={rowsAtOnce ? 3 : 5}
    />
  )
}
