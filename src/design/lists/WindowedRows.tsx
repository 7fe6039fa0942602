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
  useSyncExternalStore,
} from 'react'
import { View } from 'react-native'
import { ScrollView } from '../kit/ScrollView'
import { RowWindow } from './RowWindow'
import type { LongListProps } from './types'
import { useLater } from './useLater'

/**
 * Rows of one height in the browser. A frame draws only a few new ones, so that scrolling never waits for them;
 * the row that has the focus stays, wherever the list is scrolled to.
 */
export function WindowedRows<Item>({
  data,
  keyOf,
  renderItem,
  extraData,
  rowHeight,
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
  const { first, end, focused } = useSyncExternalStore(rowWindow.subscribe, rowWindow.getRows)
  // What nobody sees waits: rows out of sight come and take their new items later, and those that go are cut off.
  const later = useLater(reusesRows ? data : undefined) ?? data
  const scroller = useRef<ScrollView>(null)
  const list = useRef<HTMLDivElement>(null)
  const count = data.length

  useLayoutEffect(
    () => rowWindow.attach(scroller.current?.getScrollableNode(), list.current as HTMLDivElement),
    [rowWindow],
  )
  useLayoutEffect(() => {
    rowWindow.onVisibleRows = onVisibleRows
    rowWindow.setExtent({ count, coveredBelow, rowHeight, reusesRows })
  }, [rowWindow, count, coveredBelow, rowHeight, reusesRows, onVisibleRows])
  useImperativeHandle(ref, () => rowWindow, [rowWindow])

  // The keyboard moves on from what is taken away: where it is, rows go at once and do not come again.
  const hadFocus = useRef(false)
  hadFocus.current = focused >= 0 || (hadFocus.current && later !== data)
  const isDrawn = (index: number) => index >= count || rowWindow.isInSight(index) || index < later.length
  const itemAt = (index: number) =>
    ((rowWindow.isInSight(index) && data[index]) || later[index] || data[index]) as Item
  const last = Math.min(end, hadFocus.current ? count : Math.max(count, later.length))
  const height = count * rowHeight
  const drawn = Array.from({ length: Math.max(0, last - first) }, (_, place) => first + place).filter(isDrawn)
  const isElsewhere = focused >= 0 && focused < count && (focused < first || focused >= end)
  if (isElsewhere && focused < first) drawn.unshift(focused)
  else if (isElsewhere) drawn.push(focused)

  return (
    <ScrollView
      ref={scroller}
      {...scrollView}
      contentContainerStyle={[contentContainerStyle, coveredBelow > 0 && { paddingBottom: coveredBelow }]}
      onLayout={rowWindow.followSoon}
    >
      {ListHeaderComponent && <View style={ListHeaderComponentStyle}>{partOf(ListHeaderComponent)}</View>}
      {count === 0 && partOf(ListEmptyComponent)}
      <div
        ref={list}
        role={role ?? 'list'}
        style={last > count ? { ...LIST, height, ...CUT } : { ...LIST, height }}
      >
        {drawn.map(index => {
          const item = itemAt(index)
          return (
            <Row
              key={reusesRows ? index : keyOf(item, index)}
              item={item}
              index={index}
              isGone={index >= count}
              height={rowHeight}
              renderItem={renderItem as RowProps['renderItem']}
              extraData={extraData}
              role={role ? undefined : 'listitem'}
            />
          )
        })}
      </div>
      {partOf(ListFooterComponent)}
    </ScrollView>
  )
}

function partOf(part: LongListProps<unknown>['ListHeaderComponent']): ReactNode {
  return !part || isValidElement(part) ? (part as ReactNode) : createElement(part as ComponentType)
}

interface RowProps {
  item: unknown
  index: number
  isGone: boolean
  height: number
  renderItem: (row: { item: unknown; index: number }) => ReactNode
  extraData: unknown
  role?: string
}

const LIST: CSSProperties = { position: 'relative' }
const CUT: CSSProperties = { overflow: 'hidden' }
const ROW: CSSProperties = {
  position: 'absolute',
  left: 0,
  right: 0,
  display: 'flex',
  flexDirection: 'column',
}

const Row = memo(function Row({ item, index, isGone, height, renderItem, extraData, role }: RowProps) {
  const place: CSSProperties = { ...ROW, top: index * height, height }
  // biome-ignore lint/correctness/useExhaustiveDependencies: what it draws may depend on the extra data
  const content = useMemo(() => renderItem({ item, index }), [renderItem, item, index, extraData])
  return (
    <div role={role} aria-hidden={isGone || undefined} data-row={index} style={place}>
      {content}
    </div>
  )
})
