import { useImperativeHandle, useRef, useState } from 'react'
import { FlatList, View, type ViewToken } from 'react-native'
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
  ListHeaderComponent: header,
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
  /** React Native goes only to rows whose place it knows. */
  const [headerHeight, setHeaderHeight] = useState(0)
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
        rowHeight
          ? (_, index) => ({ length: rowHeight, offset: headerHeight + rowHeight * index, index })
          : undefined
      }
      ListHeaderComponent={
        header && (
          <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>{header}</View>
        )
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
