/*
 * Shows one tab's name between two arrows that lead to its neighbours. It keeps no state: an arrow
 * passes the neighbour's key to onSelect, and the bar changes once activeTab comes back changed.
 * The new name is also given to SpokenNews.
 */
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, SpokenNews, ThemedText, useTheme } from '@/design'
import { type Tab, tabsAround } from '../lookup/tabsAround'

interface Props<Key extends string> {
  tabs: readonly Tab<Key>[]
  activeTab: Key
  onSelect: (key: Key) => void
}

/**
 * Nothing is drawn when tabsAround has no answer. When it has one, previous and next are used
 * unchecked, so both must be present, even at either end of the tabs. The arrows are labelled with
 * the tab they lead to.
 */
export function DictionaryTabBar<Key extends string>({ tabs, activeTab, onSelect }: Props<Key>) {
  const { colors, spacing } = useTheme()
  const around = tabsAround(tabs, activeTab)
  if (!around) return null
  const { shown, previous, next } = around
  return (
    <View style={[styles.row, { padding: spacing.lg }]}>
      <Control label={previous.label} onPress={() => onSelect(previous.key)}>
        <AppIcon name="chevronLeft" size={26} color={colors.text.primary} />
      </Control>
      <ThemedText
        role="heading"
        aria-level={2}
        font="body"
        weight="semibold"
        size="lg"
        numberOfLines={1}
        style={[styles.label, { color: colors.brand.cta }]}
      >
        {shown.label}
      </ThemedText>
      <Control label={next.label} onPress={() => onSelect(next.key)}>
        <AppIcon name="chevronRight" size={26} color={colors.text.primary} />
      </Control>
      <SpokenNews>{shown.label}</SpokenNews>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, textAlign: 'center' },
})
