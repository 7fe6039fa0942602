/*
 * Draws one pressable row, an icon, a title over its lines and a chevron, that acts as a single
 * link and calls `onPress` wherever it is pressed.
 */
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, ThemedText, useTheme } from '@/design'

interface Props {
  title: string
  /**
   * Each line serves as its own React key, so no two may be equal.
   */
  lines: readonly string[]
  onPress: () => void
}

/** Stands out from the questions below it. */
export function FeedbackCard({ title, lines, onPress }: Props) {
  const { borderRadius, colors, opacity, spacing } = useTheme()
  // Both icons and all texts share this colour, which belongs to the `brand.cta` background below;
  // change the two together.
  const color = colors.interactive.buttonCtaText
  return (
    <Control
      role="link"
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { padding: spacing.xl, gap: spacing.md, borderRadius: borderRadius.lg },
        { backgroundColor: colors.brand.cta, opacity: pressed ? opacity.pressed : 1 },
      ]}
    >
      <AppIcon name="info" size={22} color={color} />
      <View style={styles.texts}>
        <ThemedText font="body" weight="bold" size="lg" style={{ color }}>
          {title}
        </ThemedText>
        {lines.map(line => (
          <ThemedText key={line} font="body" size="sm" style={{ color }}>
            {line}
          </ThemedText>
        ))}
      </View>
      <AppIcon name="chevronRight" size={20} color={color} />
    </Control>
  )
}

/**
 * `texts` takes the width left between the icons, so long lines wrap and the chevron stays at the
 * right edge.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
})
