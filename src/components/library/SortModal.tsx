/*
 * Shows a popover with the sort orders of the library and marks the one in force. The order is
 * read from the shared library filters and written back through the playback actions, so the
 * popover holds no state of its own. A press on an option changes the order without calling
 * onClose.
 */
import { StyleSheet, View } from 'react-native'
import { playbackActions } from '@/components/playback'
import { Control, Popover, ScrollView, ThemedText, useTheme } from '@/design'
import { useLibraryFilters } from './libraryFilters'

const WIDTH = 240

interface Props {
  visible: boolean
  onClose: () => void
  anchor: React.ComponentProps<typeof Popover>['anchor']
  /** What the design calls each key, in the order of the list. */
  names: Record<string, string>
}

/** Chooses the order of the library. It stays open, so that a second press can reverse it. */
export function SortModal({ visible, onClose, anchor, names }: Props) {
  const { colors, spacing, borderRadius, borderWidth } = useTheme()
  // A null sortBy stands for the default order. Any direction other than 'asc' is drawn as
  // descending.
  const { sortBy, sortDirection } = useLibraryFilters().filters
  return (
    <Popover
      visible={visible}
      onClose={onClose}
      anchor={anchor}
      width={WIDTH}
      label="Sort by"
      style={{
        overflow: 'hidden',
        backgroundColor: colors.chrome.playerBackground,
        borderRadius: borderRadius.lg,
        borderWidth: borderWidth.thin,
        borderColor: colors.border.primary,
      }}
    >
      {maxHeight => (
        <ScrollView style={{ maxHeight }} contentContainerStyle={{ paddingVertical: spacing.xs }}>
          <Option
            name="Default"
            isChosen={sortBy === null}
            isDescending={sortDirection !== 'asc'}
            onPress={() => playbackActions.setSort(null)}
          />
          <View style={{ height: StyleSheet.hairlineWidth, backgroundColor: colors.border.primary }} />
          {Object.entries(names).map(([key, name]) => {
            const isChosen = sortBy === key
            // A newly chosen key starts ascending, and pressing the chosen key flips it. With
            // "title" at 'asc' a press sets 'desc', the next one 'asc' again, while a press on
            // another key sets that key to 'asc'.
            const direction = isChosen && sortDirection === 'asc' ? 'desc' : 'asc'
            return (
              <Option
                key={key}
                name={name}
                isChosen={isChosen}
                isDescending={sortDirection !== 'asc'}
                onPress={() => playbackActions.setSort(key, direction)}
              />
            )
          })}
        </ScrollView>
      )}
    </Popover>
  )
}

/**
 * All options receive the direction, but it shows only on the chosen one, as an arrow.
 */
interface OptionProps {
  name: string
  isChosen: boolean
  isDescending: boolean
  onPress: () => void
}

/**
 * The zero gap goes with options that lie directly against each other. The 48 minimum height keeps
 * a row the same whether or not it has the larger arrow.
 */
function Option({ name, isChosen, isDescending, onPress }: OptionProps) {
  const { colors, spacing } = useTheme()
  const color = isChosen ? colors.brand.cta : colors.text.primary
  return (
    <Control
      aria-pressed={isChosen}
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.option,
        { paddingHorizontal: spacing.lg },
        pressed && { backgroundColor: colors.background.surfaceElevated },
      ]}
    >
      <ThemedText font="body" weight="medium" size="md" style={{ color }}>
        {name}
      </ThemedText>
      {isChosen && (
        <ThemedText font="body" weight="bold" style={{ color, fontSize: 18 }}>
          {isDescending ? '↓' : '↑'}
        </ThemedText>
      )}
    </Control>
  )
}

/**
 * Spreading the content puts the name at the left edge and the arrow, where there is one, at the
 * right.
 */
const styles = StyleSheet.create({
  option: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
