import { memo, type ReactNode, useRef } from 'react'
import { type LayoutRectangle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { RadioGroup, ScrollView } from '@/design'
import { type ChoiceItem, rowsOf, type SheetProps } from './choiceItems'
import { useDrawnRows } from './useDrawnRows'

interface Props extends Pick<SheetProps, 'items' | 'includeNone' | 'noneLabel'> {
  label: string
  selectedValue: string | null
  /** A choice closes the sheet. */
  closes?: boolean
  dividerColor: string
  /** Around all rows. */
  contentStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  /** Of most rows, without the line between two of them. */
  rowHeight: number
  /** `radio` is for the row's control. */
  renderRow: (item: ChoiceItem, isChosen: boolean, radio: RadioProps) => ReactNode
}

interface RadioProps {
  role: 'radio'
  'aria-checked': boolean
  gap: { x: number; y: number }
}

/** What both designs' rows take. */
export interface ChoiceRowProps {
  item: ChoiceItem
  isChosen: boolean
  radio: RadioProps
  onPress: () => void
}

/** Shows what comes before the choice as well. */
const ROOM_ABOVE = 120

/** The rows of a sheet of choices, which opens at the chosen one. */
export function ChoiceRows(props: Props) {
  const { label, selectedValue, closes, dividerColor, contentStyle, style, rowHeight, renderRow } = props
  const scroll = useRef<ScrollView>(null)
  const hasOpened = useRef(false)
  const rows = rowsOf(props)
  const chosen = rows.findIndex(({ value }) => value === selectedValue)
  const usualHeight = rowHeight + StyleSheet.hairlineWidth
  const { drawn, spaceBelow, follow, noteHeight, noteFocus } = useDrawnRows(rows.length, chosen, usualHeight)
  const noteLayout = (row: number, { y, height }: LayoutRectangle) => {
    noteHeight(row, height)
    if (row !== chosen || hasOpened.current) return
    hasOpened.current = true
    scroll.current?.scrollTo({ y: Math.max(0, y - ROOM_ABOVE), animated: false })
  }
  return (
    <ScrollView
      ref={scroll}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={contentStyle}
      onLayout={({ nativeEvent }) => follow({ height: nativeEvent.layout.height })}
      onScroll={({ nativeEvent }) => follow({ top: nativeEvent.contentOffset.y })}
      scrollEventThrottle={16}
    >
      <RadioGroup label={label} closes={closes} takesFocus style={style}>
        {drawn.map(({ row, space }) => {
          const item = rows[row] as ChoiceItem
          return (
            <View
              key={item.value ?? ''}
              style={space > 0 && { marginTop: space }}
              onLayout={({ nativeEvent }) => noteLayout(row, nativeEvent.layout)}
              onFocus={() => noteFocus(row)}
              onBlur={() => noteFocus(-1)}
            >
              {row > 0 && <View style={[styles.divider, { backgroundColor: dividerColor }]} />}
              <Row
                item={item}
                isChosen={item.value === selectedValue}
                position={row + 1}
                count={rows.length}
                renderRow={renderRow}
              />
            </View>
          )
        })}
        <View style={{ height: spaceBelow }} />
      </RadioGroup>
    </ScrollView>
  )
}

interface RowProps extends Pick<Props, 'renderRow'> {
  item: ChoiceItem
  isChosen: boolean
  position: number
  count: number
}

/** Scrolling draws only the rows that have come. */
const Row = memo(function Row({ item, isChosen, position, count, renderRow }: RowProps) {
  return renderRow(item, isChosen, {
    role: 'radio',
    'aria-checked': isChosen,
    gap: { x: 0, y: 0 },
    ...{ 'aria-posinset': position, 'aria-setsize': count }, // not all rows are there
  })
})

const styles = StyleSheet.create({ divider: { height: StyleSheet.hairlineWidth } })
