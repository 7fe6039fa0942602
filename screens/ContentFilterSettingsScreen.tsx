/*
 * Lists the word filters that can be switched and one that cannot. The switches come from a table
 * and are tied to the contentFilters preferences by name; the fixed row gets a badge where a
 * switch would be, and no onPress.
 */
import { StyleSheet } from 'react-native'
import { PreferenceSwitch, Section, SettingRow, SettingsPage } from '@/components/settings'
import { rgbaOf, ThemedTextV2, useDesignTokens } from '@/design'

/**
 * Each entry is spread into a PreferenceSwitch, so its keys have to be that component's props.
 * `name` picks the preference, and changing it would point the switch at another setting. The
 * const keeps the names literal types.
 */
const CATEGORIES = [
  { name: 'profanity', label: 'Mild Profanity', description: 'Hide mild swears like damn, hell, and crap' },
  { name: 'toilet', label: 'Toilet Humor', description: 'Hide bathroom words like poop, fart, and pee' },
  {
    name: 'singleLetters',
    label: 'Single Letters',
    description: 'Hide bare letters (B, C, D…) from rhyme results',
  },
] as const

export function ContentFilterSettingsScreen() {
  return (
    <SettingsPage title="Content Filter">
      <ThemedTextV2 variant="secondary">
        Hide words you'd rather not see. Filters apply everywhere words appear — rhyme suggestions, the random
        word generator, gameplay, and word packs.
      </ThemedTextV2>
      <Section title="Hide These Words">
        {CATEGORIES.map(category => (
          <PreferenceSwitch key={category.name} category="contentFilters" {...category} />
        ))}
      </Section>
      <Section title="Always Filtered">
        <SettingRow
          label="Slurs, Strong Profanity & Sexual Content"
          description="These are never shown and can't be entered anywhere in the app, which keeps it suitable for ages 13+. This can't be turned off."
          trailing={<AlwaysOn />}
        />
      </Section>
    </SettingsPage>
  )
}

function AlwaysOn() {
  // The badge's background is the theme's text colour at 12 percent, so it follows the theme along
  // with the text.
  const { text } = useDesignTokens()
  return (
    <ThemedTextV2
      variant="secondary"
      weight="semibold"
      size="caption"
      style={[styles.badge, { backgroundColor: rgbaOf(text.primary, 0.12) }]}
    >
      ALWAYS ON
    </ThemedTextV2>
  )
}

/**
 * A radius far beyond half the height gives fully round ends at any text size.
 */
const styles = StyleSheet.create({ badge: { borderRadius: 999, paddingHorizontal: 10, paddingVertical: 4 } })
