import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, ThemedText, TitledSheet, useTheme } from '@/design'
import { type ChoiceRowProps, ChoiceRows } from './ChoiceRows'
import { NEW_COLOR, type SheetProps } from './choiceItems'

const ROW_HEIGHT = 48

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
  return (
    <TitledSheet visible={visible} title={title} onClose={onClose} onClosed={onClosed}>
      <ChoiceRows
        {...choices}
        includeNone={includeNone}
        label={title}
        selectedValue={selectedValue}
        dividerColor={colors.border.primary}
        contentStyle={{ padding: spacing.lg }}
        style={{ backgroundColor: colors.background.surfaceElevated, borderRadius: borderRadius.lg }}
        rowHeight={ROW_HEIGHT}
        renderRow={(item, isChosen, radio) => (
          <Row
            item={item}
            isChosen={isChosen}
            radio={radio}
            onPress={() => onSelectionChange?.(item.value)}
          />
        )}
      />
    </TitledSheet>
  )
}

function Row({ item, isChosen, radio, onPress }: ChoiceRowProps) {
  const { colors, spacing } = useTheme()
  return (
    <Control
      {...radio}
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
  row: { minHeight: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
})
