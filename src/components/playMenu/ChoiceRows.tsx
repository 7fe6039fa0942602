import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { RadioGroup, ScrollView } from '@/design'
import { type ChoiceItem, rowsOf, type SheetProps } from './choiceItems'

interface Props extends Pick<SheetProps, 'items' | 'includeNone' | 'noneLabel'> {
  label: string
  selectedValue: string | null
  /** A choice closes the sheet. */
  closes?: boolean
  dividerColor: string
  /** Around all rows. */
  contentStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  renderRow: (item: ChoiceItem, isChosen: boolean) => ReactNode
}

/** Shows what comes before the choice as well. */
const ROOM_ABOVE = 120

/** The rows of a sheet of choices, which opens at the chosen one. */
export function ChoiceRows({
  label,
  selectedValue,
  closes,
  dividerColor,
  contentStyle,
  style,
  renderRow,
  ...choices
}: Props) {
  const scroll = useRef<ScrollView>(null)
  const hasOpened = useRef(false)
  const openAt = (y: number) => {
    if (!hasOpened.current) scroll.current?.scrollTo({ y: Math.max(0, y - ROOM_ABOVE), animated: false })
    hasOpened.current = true
  }
  return (
    <ScrollView ref={scroll} showsVerticalScrollIndicator={false} contentContainerStyle={contentStyle}>
      <RadioGroup label={label} closes={closes} takesFocus style={style}>
        {rowsOf(choices).map((item, index) => {
          const isChosen = item.value === selectedValue
          return (
            <View
              key={item.value ?? ''}
              onLayout={isChosen ? ({ nativeEvent }) => openAt(nativeEvent.layout.y) : undefined}
            >
              {index > 0 && <View style={[styles.divider, { backgroundColor: dividerColor }]} />}
              {renderRow(item, isChosen)}
            </View>
          )
        })}
      </RadioGroup>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ divider: { height: StyleSheet.hairlineWidth } })
