import {
  type ComponentType,
  type CSSProperties,
  createElement,
  isValidElement,
  memo,
  type ReactNode,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { View } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { useTextScale } from '../textScale'
import { RowWindow } from './RowWindow'
import type { LongListProps } from './types'
import { useRowsInSteps } from './useRowsInSteps'

/**
 * Rows of one height in the browser. A frame draws only a few new ones, so that scrolling never waits for them;
 * the row that has the focus stays, wherever the list is scrolled to.
 */
export function WindowedRows<Item>({
  data,
  keyOf,
  renderItem,
  extraData,
  rowHeight: usualHeight,
  onVisibleRows,
  reusesRows,
  rowsAtOnce: _,
  coveredBelow = 0,
  contentContainerStyle,
  ListHeaderComponent,
  ListHeaderComponentStyle,
  ListFooterComponent,
  ListEmptyComponent,
  ref,
  role,
  ...scrollView
}: LongListProps<Item> & { rowHeight: number }) {
  const [rowWindow] = useState(() => new RowWindow())
  const { rows, isCut } = useRowsInSteps(rowWindow, data, reusesRows)
  const scroller = useRef<ScrollView>(null)
  const list = useRef<HTMLDivElement>(null)
  const count = data.length
  const rowHeight = Math.ceil(usualHeight * (1 + TEXT_SHARE * (useTextScale() - 1)))

  useLayoutEffect(
    () => rowWindow.attach(scroller.current?.getScrollableNode(), list.current as HTMLDivElement),
    [rowWindow],
  )
  useLayoutEffect(() => {
    rowWindow.onVisibleRows = onVisibleRows
    rowWindow.setExtent({ count, coveredBelow, rowHeight, reusesRows })
  }, [rowWindow, count, coveredBelow, rowHeight, reusesRows, onVisibleRows])
  useLayoutEffect(rowWindow.keepFocus)
  useImperativeHandle(ref, () => rowWindow, [rowWindow])

  return (
    <ScrollView
      ref={scroller}
      {...scrollView}
      contentContainerStyle={[contentContainerStyle, coveredBelow > 0 && { paddingBottom: coveredBelow }]}
      onLayout={rowWindow.followSoon}
    >
      {ListHeaderComponent && <View style={ListHeaderComponentStyle}>{ListHeaderComponent}</View>}
      {count === 0 && partOf(ListEmptyComponent)}
      <div
        ref={list}
        role={role ?? 'list'}
        style={{ ...LIST, height: count * rowHeight, overflow: isCut ? 'hidden' : undefined }}
      >
        {rows.map(({ index, item }) => (
          <Row
            key={reusesRows ? index : keyOf(item, index)}
            itemKey={keyOf(item, index)}
            item={item}
            index={index}
            isGone={index >= count}
            height={rowHeight}
            renderItem={renderItem as RowProps['renderItem']}
            extraData={extraData}
            role={role ? undefined : 'listitem'}
          />
        ))}
      </div>
      {partOf(ListFooterComponent)}
    </ScrollView>
  )
}

function partOf(part: LongListProps<unknown>['ListFooterComponent']): ReactNode {
  return !part || isValidElement(part) ? (part as ReactNode) : createElement(part as ComponentType)
}

interface RowProps {
  itemKey: string
  item: unknown
  index: number
  isGone: boolean
  height: number
  renderItem: (row: { item: unknown; index: number }) => ReactNode
  extraData: unknown
  role?: string
}

/** So much of a row are its lines of text, which the player may have enlarged. */
const TEXT_SHARE = 0.6

const LIST: CSSProperties = { position: 'relative' }
const ROW: CSSProperties = {
  position: 'absolute',
  left: 0,
  right: 0,
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'center',
}

const Row = memo(function Row(props: RowProps) {
  const { itemKey, item, index, isGone, height, renderItem, extraData, role } = props
  const place: CSSProperties = { ...ROW, top: index * height, height }
  // biome-ignore lint/correctness/useExhaustiveDependencies: what it draws may depend on the extra data
  const content = useMemo(() => renderItem({ item, index }), [renderItem, item, index, extraData])
  return (
    <div
      role={role}
      aria-hidden={isGone || undefined}
      data-row={index}
      data-item={isGone ? undefined : itemKey}
      style={place}
    >
      {content}
    </div>
  )
})
