/*
 * Shows the logo in four sizes, from hero to sm, standing on a common lower edge so that they
 * compare easily.
 */
import { View } from 'react-native'
import { AppLogo, spacing } from '@/design'
import { Section } from './Section'

export function Logos() {
  return (
    <Section title="Logo">
      <View
        style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: spacing.screenEdge }}
      >
        {(['hero', 'lg', 'md', 'sm'] as const).map(size => (
          <AppLogo key={size} size={size} />
        ))}
      </View>
    </Section>
  )
}
