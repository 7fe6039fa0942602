import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, SpokenNews, ThemedText, useTheme } from '@/design'
import type { ChoiceItem } from './choiceItems'
import { SingleSelectModal } from './SingleSelectModal'

interface CarouselProps {
  /** What is chosen here. */
  title: string
  items: readonly ChoiceItem[]
  value: string
  onChange?: (id: string) => void
  /** Answers the neighbour of the value; none hides the arrows. */
  step?: (by: number) => string | undefined
  arrows?: readonly [string, string]
  /** Leaves the look of a card to the owner. */
  bare?: boolean
  compact?: boolean
  /** The value as it is shown. */
  children: ReactNode
  /** Hides the arrows, which keep their room. */
  isOff?: boolean
  /** For an owner that opens the sheet itself. */
  sheet?: ReturnType<typeof useSheet>
}

export function useSheet() {
  const [visible, setVisible] = useState(false)
  return { visible, open: () => setVisible(true), onClose: () => setVisible(false) }
}

/** The first design's choice: arrows to its neighbours, and all of them in a sheet. */
export function Carousel({
  title,
  items,
  value,
  onChange,
  step,
  arrows = ['‹', '›'],
  bare,
  compact,
  children,
  isOff = false,
  sheet,
}: CarouselProps) {
  const { colors, spacing, borderRadius } = useTheme()
  const own = useSheet()
  const { open, ...shown } = sheet ?? own
  const card = {
    paddingVertical: compact ? 10 : 24,
    paddingHorizontal: spacing.lg,
    borderWidth: 1,
    borderRadius: borderRadius.xl,
    borderColor: colors.border.primary,
    backgroundColor: colors.background.surface,
  }
  const arrow = (by: -1 | 1) => (
    <Control
      label={`${by < 0 ? 'Previous' : 'Next'}: ${title}`}
      onPress={() => {
        const next = step?.(by)
        if (next !== undefined) onChange?.(next)
      }}
      style={({ pressed }) => ({ opacity: isOff ? 0 : pressed ? 0.5 : 1 })}
    >
      <ThemedText font="heading" size="3xl">
        {arrows[by < 0 ? 0 : 1]}
      </ThemedText>
    </Control>
  )
  return (
    <View style={[styles.row, { gap: spacing.lg }, !bare && card]}>
      {step && arrow(-1)}
      <Control
        aria-haspopup="dialog"
        onPress={open}
        gap={{ x: spacing.lg }}
        style={({ pressed }) => [styles.value, { opacity: pressed ? 0.7 : 1 }]}
      >
        {children}
      </Control>
      {step && arrow(1)}
      {/* A choice in the sheet is read with its button. */}
      <SpokenNews>{shown.visible ? undefined : items.find(item => item.value === value)?.label}</SpokenNews>
      <SingleSelectModal
        {...shown}
        title={title}
        items={items}
        selectedValue={value}
        includeNone={false}
        onSelectionChange={id => id !== null && onChange?.(id)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1 },
})
