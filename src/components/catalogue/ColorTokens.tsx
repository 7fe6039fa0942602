/*
 * Lists the theme's colours by category. flattenColors turns them into pairs of label and value,
 * and the part of a label before its first dot decides which category takes it. Each row then
 * shows a swatch beside the label and the value.
 */
import { View } from 'react-native'
import { COLOR_CATEGORIES } from '@/components/dev'
import { ThemedText, useTheme } from '@/design'
import { flattenColors } from './flattenColors'
import { CatalogueCard, Muted } from './Section'

export function ColorTokens() {
  const { colors, spacing } = useTheme()
  // The card's title counts all entries, so it exceeds the sum of the groups if some prefix has no
  // category.
  const entries = flattenColors(colors)
  return (
    <CatalogueCard title={`Colors (${entries.length})`}>
      {COLOR_CATEGORIES.map(({ title, prefix }) => {
        // The whole first part is compared: a prefix "text" takes "text.primary" but not
        // "texture.primary".
        const group = entries.filter(({ label }) => label.split('.')[0] === prefix)
        // A category with no colours gets no heading either.
        if (group.length === 0) return null
        return (
          <View key={prefix} style={{ gap: spacing.md }}>
            <ThemedText font="body" weight="semibold" size="md">{`${title} (${group.length})`}</ThemedText>
            {group.map(({ label, value }) => (
              <View key={label} style={{ flexDirection: 'row', alignItems: 'center', gap: spacing.md }}>
                <Swatch color={value} />
                <View style={{ flex: 1 }}>
                  <ThemedText font="body" size="md" numberOfLines={1}>
                    {label}
                  </ThemedText>
                  <Muted>{value}</Muted>
                </View>
              </View>
            ))}
          </View>
        )
      })}
    </CatalogueCard>
  )
}

/**
 * Only values that begin with # or rgb are painted. For others the box stays empty within its
 * border, and the value is still printed beside it.
 */
function Swatch({ color }: { color: string }) {
  const { borderRadius, borderWidth, colors } = useTheme()
  return (
    <View
      style={{
        width: 36,
        height: 36,
        borderRadius: borderRadius.md,
        borderWidth: borderWidth.thin,
        borderColor: colors.border.primary,
        backgroundColor: /^(#|rgb)/.test(color) ? color : undefined,
      }}
    />
  )
}
