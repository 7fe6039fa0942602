/*
 * Shows the active tab's name with a chevron on either side and a row of dots that marks its place
 * among the tabs. It keeps no state: tabsAround works out the neighbours from the props, a press
 * reports the neighbour's key through onSelect, and the parent answers with a new activeTab. The
 * name is also given to SpokenNews, so that a change can be heard as well as seen.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, rgbaOf, SpokenNews, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import type { DictionaryTab } from './lookup/sessionTab'
import { type Tab, tabsAround } from './lookup/tabsAround'

interface Props {
  tabs: readonly Tab<DictionaryTab>[]
  activeTab: DictionaryTab
  onSelect: (key: DictionaryTab) => void
}

/** One tab's name between two chevrons that lead around in a circle. */
export const DictionaryTabNavV2 = memo(function DictionaryTabNavV2({ tabs, activeTab, onSelect }: Props) {
  // Hooks have to run before the early return below, or their number would differ between renders.
  const { cta, text } = useDesignTokens()
  const around = tabsAround(tabs, activeTab)
  // With no result from tabsAround there is neither a name to show nor a neighbour to lead to.
  if (!around) return null
  const { index, shown, previous, next } = around
  return (
    <View>
      <View style={styles.row}>
        <Chevron icon="chevronLeft" label={previous.label} onPress={() => onSelect(previous.key)} />
        <ThemedTextV2
          role="heading"
          aria-level={2}
          font="display"
          weight="bold"
          size="lg"
          numberOfLines={1}
          style={styles.label}
        >
          {shown.label}
        </ThemedTextV2>
        <Chevron icon="chevronRight" label={next.label} onPress={() => onSelect(next.key)} />
        <SpokenNews>{shown.label}</SpokenNews>
      </View>
      <View style={styles.dots}>
        {tabs.map(({ key }, place) => (
          <View
            key={key}
            style={[
              styles.dot,
              { backgroundColor: place === index ? cta.accentBright : rgbaOf(text.primary, 0.25) },
            ]}
          />
        ))}
      </View>
    </View>
  )
})

interface ChevronProps {
  icon: 'chevronLeft' | 'chevronRight'
  label: string
  onPress: () => void
}

/**
 * The label is the name of the tab it leads to, because the icon alone tells a screen reader
 * nothing. With 'Rhymes' active, the chevrons are called 'Dictionary' and 'Thesaurus'.
 */
function Chevron({ icon, label, onPress }: ChevronProps) {
  const { text } = useDesignTokens()
  return (
    <Control
      label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.chevron, pressed && styles.pressed]}
    >
      <AppIcon name={icon} size={24} color={text.primary} />
    </Control>
  )
}

/**
 * The chevrons' boxes are much larger than their 24-point icons, to be easy to hit. Their equal
 * widths also keep the name centred.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  chevron: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  label: { flex: 1, textAlign: 'center' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: spacing.sm },
  dot: { width: 6, height: 6, borderRadius: 3 },
})
