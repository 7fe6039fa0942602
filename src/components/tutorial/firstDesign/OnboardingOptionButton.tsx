/*
 * Draws an answer as a pressable pill: the outer control handles the press and its fading, and the
 * gradient inside carries the colours, the padding and the label.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { Control, LinearGradient, ThemedText, useTheme } from '@/design'

/**
 * The style goes to the outer control and comes last, so it can override the margin and even the
 * pressed opacity, but it does not reach the gradient.
 */
interface OnboardingOptionButtonProps {
  label: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** One of a question's answers. */
export function OnboardingOptionButton({ label, onPress, style }: OnboardingOptionButtonProps) {
  const { borderRadius, colors, opacity, spacing } = useTheme()
  const { buttonCtaGradient, buttonCtaText } = colors.interactive
  // Both layers need the pill radius, since the gradient paints its own background. With y at 0
  // for start and end, the colours run from left to right.
  return (
    <Control
      onPress={onPress}
      style={({ pressed }) => [
        { marginBottom: spacing.lg, borderRadius: borderRadius.pill },
        pressed && { opacity: opacity.pressed },
        style,
      ]}
    >
      <LinearGradient
        colors={buttonCtaGradient}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={{
          borderRadius: borderRadius.pill,
          paddingVertical: spacing.xl,
          paddingHorizontal: spacing['3xl'],
        }}
      >
        <ThemedText
          font="heading"
          weight="semibold"
          size="xl"
          style={{ color: buttonCtaText, textAlign: 'center' }}
        >
          {label}
        </ThemedText>
      </LinearGradient>
    </Control>
  )
}
