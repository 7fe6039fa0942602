/*
 * Shows the current word list's name and description in a carousel, where arrows or a sheet lead
 * to another. The choice belongs to the owner: `value` comes in, and `onChange` passes straight on
 * to Carousel with the other props not taken apart here.
 */
import { StyleSheet, View } from 'react-native'
import { ThemedText, useTheme } from '@/design'
import { Carousel } from './Carousel'
import { neighbour } from './neighbour'
import type { WordListOption } from './wordListOptions'

interface Props {
  value?: string
  options?: readonly WordListOption[]
  onChange?: (id: string) => void
  compact?: boolean
  bare?: boolean
  hideDescription?: boolean
  centerLabel?: boolean
}

export function WordListSelector({
  value = 'elementary',
  options = [],
  hideDescription = false,
  centerLabel = false,
  ...carousel
}: Props) {
  const { colors } = useTheme()
  // An id that is in no option shows 'None' without a description. The arrows still work from
  // there, since `neighbour` then counts from place -1. With fewer than two options there is no
  // step at all.
  const shown = options.find(({ id }) => id === value)
  return (
    <Carousel
      {...carousel}
      title="Word List"
      items={options.map(({ id, name, ...more }) => ({ value: id, label: name, ...more }))}
      value={value}
      step={options.length > 1 ? by => neighbour(options, value, by)?.id : undefined}
    >
      <View style={centerLabel ? styles.centred : styles.left}>
        <ThemedText font="heading" weight="semibold" size="xl">
          {shown?.name ?? 'None'}
        </ThemedText>
        {!hideDescription && shown?.description ? (
          <>
            <View style={[styles.rule, { backgroundColor: colors.border.primary }]} />
            <ThemedText font="body" variant="muted" size="sm" numberOfLines={4}>
              {shown.description}
            </ThemedText>
          </>
        ) : null}
      </View>
    </Carousel>
  )
}

const styles = StyleSheet.create({
  left: { paddingLeft: 8 },
  centred: { alignItems: 'center' },
  rule: { width: 40, height: 1, marginVertical: 6 },
})
