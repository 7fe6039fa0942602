/*
 * Shows the font sizes, weights and text colours of the design as samples. They are made from the
 * token tables themselves, so a new token turns up without a change here.
 */
import { View } from 'react-native'
import { fontSizes, fontWeights, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import { Section } from './Section'

/**
 * `Object.keys` is typed as `string[]`; the cast brings back the names, so that each can be passed
 * on as a typed prop.
 */
const keysOf = <Key extends string>(record: Record<Key, unknown>) => Object.keys(record) as Key[]

/**
 * Weights and variants are two separate arrays, so React keeps their keys apart and a name may
 * occur in both.
 */
export function Typography() {
  const { text } = useDesignTokens()
  return (
    <Section title="Text">
      {keysOf(fontSizes).map(size => (
        <View key={size} style={{ flexDirection: 'row', alignItems: 'baseline', gap: spacing.xxl }}>
          <ThemedTextV2 font="display" size={size} style={{ flex: 1 }} numberOfLines={1}>
            Drop the beat
          </ThemedTextV2>
          <ThemedTextV2 size={size} style={{ flex: 1 }} numberOfLines={1}>
            Drop the beat
          </ThemedTextV2>
        </View>
      ))}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xxl }}>
        {keysOf(fontWeights).map(weight => (
          <ThemedTextV2 key={weight} weight={weight} size="md">
            {weight}
          </ThemedTextV2>
        ))}
        {keysOf(text).map(variant => (
          <ThemedTextV2 key={variant} variant={variant} size="md">
            {variant}
          </ThemedTextV2>
        ))}
      </View>
    </Section>
  )
}
