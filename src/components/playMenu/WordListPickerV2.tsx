/*
 * Shows a titled sheet that slides up with a row for each choice. The owner holds both states:
 * `visible` says whether it is open and `selectedValue` which row is marked. A press on a row goes
 * through `choose`, which reports the value and then asks the owner to close. Props not taken
 * apart here, such as the items, pass on to ChoiceRows, which calls `renderRow` to draw each row.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import {
  AppIcon,
  Control,
  radii,
  rgbaOf,
  Sheen,
  SlideUpSheet,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useMs,
} from '@/design'
import { type ChoiceRowProps, ChoiceRows } from './ChoiceRows'
import { NEW_COLOR, type SheetProps } from './choiceItems'

/** Has room for a description of one line, so that a row is as high with one as without. */
const ROW_HEIGHT = 60

/** The second design's sheet of choices; a choice closes it. */
export function WordListPickerV2({
  visible,
  onClose,
  title = 'Pick Your Word List',
  onClosed,
  onSelectionChange,
  selectedValue = null,
  includeNone = false,
  ...choices
}: SheetProps) {
  const ms = useMs()
  const { cta, surface, text } = useDesignTokens()
  // Follows the window, so turning the device changes the height of the sheet: 0.85 of 844 is
  // 717.4, rounded to 717.
  const { height } = useWindowDimensions()
  // Reports first and closes second, so the owner has the new value before it hides the sheet.
  // Null, the choice of nothing, is reported like any other value.
  const choose = (value: string | null) => {
    onSelectionChange?.(value)
    onClose()
  }
  return (
    <SlideUpSheet
      visible={visible}
      onClose={onClose}
      onClosed={onClosed}
      snapHeight={Math.round(0.85 * height)}
      backdropOpacity={1}
      label={title}
      backgroundNode={<Sheen height={ms(100)} />}
      style={[styles.sheet, { backgroundColor: cta.iconOnAccent, borderColor: surface.chipInactiveBorder }]}
    >
      <View style={styles.header}>
        <ThemedTextV2 role="heading" aria-level={2} font="display" size="lg" numberOfLines={1}>
          {title}
        </ThemedTextV2>
        <Control label="Close" onPress={onClose} style={styles.close}>
          <AppIcon name="close" size={22} color={text.primary} />
        </Control>
      </View>
      <ChoiceRows
        {...choices}
        includeNone={includeNone}
        label={title}
        selectedValue={selectedValue}
        closes
        dividerColor={surface.cardBorder}
        contentStyle={styles.rows}
        rowHeight={ROW_HEIGHT}
        renderRow={(item, isChosen, radio) => (
          <Row item={item} isChosen={isChosen} radio={radio} onPress={() => choose(item.value)} />
        )}
      />
    </SlideUpSheet>
  )
}

/**
 * `radio` is spread first, so the row's own press and style win over props of the same name. A new
 * item carries "(NEW!)" inside its label, where screen readers find it; the pill repeats that for
 * the eye only and is hidden from them. An empty description ends in null, because a bare empty
 * string must not stand in a View outside a text.
 */
function Row({ item, isChosen, radio, onPress }: ChoiceRowProps) {
  const { cta, rhyme } = useDesignTokens()
  return (
    <Control
      {...radio}
      onPress={onPress}
      style={({ pressed }) => [styles.row, { opacity: pressed ? 0.6 : 1 }]}
    >
      <View style={styles.text}>
        <ThemedTextV2 font="display" weight="semibold" size="md" variant={isChosen ? 'accent' : 'primary'}>
          {item.label}
          {item.isNew && (
            <ThemedTextV2 font="display" weight="bold" size="md" style={{ color: NEW_COLOR }}>
              {' (NEW!)'}
            </ThemedTextV2>
          )}
        </ThemedTextV2>
        {item.description ? (
          <ThemedTextV2 variant="secondary" size="body" numberOfLines={2}>
            {item.description}
          </ThemedTextV2>
        ) : null}
      </View>
      {item.isNew && (
        <View
          aria-hidden
          style={[
            styles.pill,
            { borderColor: rhyme.green.block, backgroundColor: rgbaOf(rhyme.green.block, 0.14) },
          ]}
        >
          <ThemedTextV2 font="display" weight="bold" size="caption" style={{ color: rhyme.green.block }}>
            NEW
          </ThemedTextV2>
        </View>
      )}
      {isChosen && <AppIcon name="check" size={20} color={cta.accentBright} />}
    </Control>
  )
}

/**
 * `row` shares ROW_HEIGHT with the `rowHeight` given to ChoiceRows, so the two must change
 * together. The header's padding of 56 on both sides keeps a centred title clear of the close
 * button, which is pinned to the right and takes no room itself.
 */
const styles = StyleSheet.create({
  sheet: {
    maxWidth: 640,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: radii.screen,
    borderTopRightRadius: radii.screen,
  },
  // Above the rows, which would cut its touch box off.
  header: { zIndex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 56 },
  close: { position: 'absolute', right: spacing.screenEdge },
  rows: { paddingHorizontal: spacing.screenEdge, paddingBottom: spacing.screenEdge },
  row: {
    minHeight: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    paddingVertical: spacing.lg,
  },
  text: { flex: 1, gap: 2 },
  pill: { borderWidth: 1, borderRadius: 8, paddingHorizontal: 6, paddingVertical: 1 },
})
