import type { ReactElement, Ref } from 'react'
import type { FlatListProps, ScrollViewProps, StyleProp, ViewStyle } from 'react-native'

type Part = FlatListProps<unknown>['ListFooterComponent']

export interface LongListHandle {
  /** `viewPosition` 0 puts the row at the top, 0.5 in the middle. */
  scrollToIndex(target: { index: number; viewPosition?: number; animated?: boolean }): void
}

export interface LongListProps<Item>
  extends Pick<
    ScrollViewProps,
    | 'aria-label'
    | 'contentContainerStyle'
    | 'keyboardDismissMode'
    | 'role'
    | 'scrollEnabled'
    | 'showsVerticalScrollIndicator'
    | 'style'
    | 'testID'
  > {
  data: readonly Item[]
  keyOf: (item: Item, index: number) => string
  /** Rows draw again when their item, this function or `extraData` is another one. */
  renderItem: (row: { item: Item; index: number }) => ReactElement | null
  extraData?: unknown
  /** Where all rows are equally high. Only then do thousands of them scroll without a hitch. */
  rowHeight?: number
  /** How much at its lower end something else lies over. Content keeps clear of it and is centred above it. */
  coveredBelow?: number
  /** Rows have no state of their own: when the data changes, the same ones show other items. */
  reusesRows?: boolean
  /** Rows that take long to draw come in smaller steps, where their height does not already see to it. */
  rowsAtOnce?: number
  ListHeaderComponent?: ReactElement
  ListHeaderComponentStyle?: StyleProp<ViewStyle>
  ListFooterComponent?: Part
  ListEmptyComponent?: Part
  /** The first and the last row of which at least half is in sight. */
  onVisibleRows?: (first: number, last: number) => void
  ref?: Ref<LongListHandle>
}
