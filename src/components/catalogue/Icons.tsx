/*
 * Draws the icon for each entry of ICON_NAMES in the palette's primary text colour, so a new icon
 * appears by itself. The captions have no line limit and may wrap within their 76 wide cells.
 */
import { View } from 'react-native'
import { AppIcon, ICON_NAMES, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import { Section } from './Section'

export function Icons() {
  const { text } = useDesignTokens()
  return (
    <Section title={`Icons (${ICON_NAMES.length})`}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.xxl }}>
        {ICON_NAMES.map(name => (
          <View key={name} style={{ width: 76, alignItems: 'center', gap: spacing.sm }}>
            <AppIcon name={name} color={text.primary} />
            <ThemedTextV2 variant="secondary" size="caption">
              {name}
            </ThemedTextV2>
          </View>
        ))}
      </View>
    </Section>
  )
}
