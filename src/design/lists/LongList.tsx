import { FlatList, type FlatListProps } from 'react-native'

export interface LongListProps<Item>
  extends Omit<
    FlatListProps<Item>,
    | 'getItemLayout'
    | 'initialNumToRender'
    | 'keyExtractor'
    | 'maxToRenderPerBatch'
    | 'removeClippedSubviews'
    | 'updateCellsBatchingPeriod'
    | 'windowSize'
  > {
  keyOf: (item: Item, index: number) => string
  /** Where all rows are equally high, the list places them without measuring. It counts from below the head. */
  rowHeight?: number
  /** Rows that take long to draw come in smaller steps, and fewer wait outside the window. */
  rowsAtOnce?: number
}

/** Every list that can grow long: it draws only the rows near the window. */
export function LongList<Item>({ keyOf, rowHeight, rowsAtOnce, ...list }: LongListProps<Item>) {
  return (
    <FlatList
      {...list}
      getItemLayout={
        rowHeight && !list.ListHeaderComponent
          ? (_, index) => ({ length: rowHeight, offset: rowHeight * index, index })
          : undefined
      }
      initialNumToRender={rowsAtOnce ?? 14}
      keyExtractor={keyOf}
      maxToRenderPerBatch={rowsAtOnce ?? 20}
      updateCellsBatchingPeriod={16}
      windowSize={rowsAtOnce ? 3 : 5}
    />
  )
}
