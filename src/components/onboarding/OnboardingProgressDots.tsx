/*
 * Draws one dot for each step, with the current one larger and coloured. Screen readers meet the
 * row as a single image with one label, so currentIndex, which counts from 0, is raised by one
 * there: index 0 of 3 reads "Step 1 of 3".
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useMs, useTheme } from '@/design'

interface Props {
  total?: number
  currentIndex?: number
  style?: StyleProp<ViewStyle>
}

export function OnboardingProgressDots({ total = 0, currentIndex = 0, style }: Props) {
  const ms = useMs()
  const { colors, spacing } = useTheme()
  // Stands after the hooks, which have to run in the same order on every draw.
  if (total <= 0) return null
  return (
    <View
      accessible
      role="img"
      aria-label={`Step ${currentIndex + 1} of ${total}`}
      style={[styles.row, { gap: spacing.md, paddingHorizontal: spacing.xl }, style]}
    >
      {Array.from({ length: total }, (_, index) => {
        const isCurrent = index === currentIndex
        // Half the size as radius makes a circle of either size, and the row centres the smaller
        // dots on the larger one.
        const size = ms(isCurrent ? 10 : 8)
        const backgroundColor = isCurrent ? colors.brand.cta : 'rgba(255, 255, 255, 0.25)'
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is nothing but its place
          <View key={index} style={{ width: size, height: size, borderRadius: size / 2, backgroundColor }} />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
})
