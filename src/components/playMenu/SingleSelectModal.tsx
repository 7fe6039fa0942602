import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppIcon, Control, RadioGroup, SheetBar, SlideUpSheet, ThemedText, useTheme } from '@/design'
import { type ChoiceItem, NEW_COLOR, rowsOf, SHEET_SHARE, type SheetProps } from './choiceItems'

/** The first design's sheet of choices. It stays open, so that the player can compare. */
export function SingleSelectModal({
  visible,
  onClose,
  onClosed,
  title = '',
  onSelectionChange,
  selectedValue = null,
  includeNone = true,
  ...choices
}: SheetProps) {
  const { colors, spacing, borderRadius } = useTheme()
  const { height } = useWindowDimensions()
  return (
    <SlideUpSheet
      visible={visible}
      onClose={onClose}
      onClosed={onClosed}
      snapHeight={Math.round(SHEET_SHARE * height)}
      label={title}
    >
      <SheetBar title={title} onCancel={onClose} onDone={onClose} />
      <ScrollView contentContainerStyle={{ padding: spacing.lg }}>
        <RadioGroup
          label={title}
          style={{ backgroundColor: colors.background.surfaceElevated, borderRadius: borderRadius.lg }}
        >
          {rowsOf({ ...choices, includeNone }).map((item, index) => (
            <View key={item.value ?? ''}>
              {index > 0 && <View style={[styles.divider, { backgroundColor: colors.border.primary }]} />}
              <Row
                item={item}
                isChosen={item.value === selectedValue}
                onPress={() => onSelectionChange?.(item.value)}
              />
            </View>
          ))}
        </RadioGroup>
      </ScrollView>
    </SlideUpSheet>
  )
}

function Row({ item, isChosen, onPress }: { item: ChoiceItem; isChosen: boolean; onPress: () => void }) {
  const { colors, spacing } = useTheme()
  return (
    <Control
      role="radio"
      aria-checked={isChosen}
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { padding: spacing.lg, gap: spacing.md },
        pressed && { backgroundColor: colors.background.surface },
      ]}
    >
      <View style={styles.text}>
        <ThemedText font="body" size="lg" style={isChosen && { color: colors.brand.cta }}>
          {item.isNew && (
            <ThemedText font="body" weight="bold" size="lg" style={{ color: NEW_COLOR }}>
              {'(NEW!) '}
            </ThemedText>
          )}
          {item.label}
        </ThemedText>
        {item.description ? (
          <ThemedText font="body" variant="muted" size="sm">
            {item.description}
          </ThemedText>
        ) : null}
      </View>
      {isChosen && <AppIcon name="check" size={20} color={colors.brand.cta} />}
    </Control>
  )
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
})
