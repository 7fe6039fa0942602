import { StyleSheet } from 'react-native'
import { Control, spacing, type Theme, ThemedTextV2, useTheme } from '@/design'

interface Look {
  fill: string
  label: string
  border?: string
}

const GREY = '#555555'
const DARK = '#000000'

const looks = ({ colors }: Theme) => {
  const { background, border, brand, interactive, status, text } = colors
  const cta: Look = { fill: interactive.buttonCta, label: interactive.buttonCtaText }
  return {
    primary: cta,
    cta,
    secondary: { fill: background.surfaceElevated, label: text.primary },
    success: { fill: status.success, label: DARK },
    danger: { fill: status.error, label: text.primary },
    ghost: { fill: 'transparent', label: text.secondary, border: border.primary },
    grey: { fill: GREY, label: text.primary },
    brandPurple: { fill: brand.primary, label: text.primary },
  } satisfies Record<string, Look>
}

export interface FooterButtonProps {
  label: string
  onPress: () => void
  disabled?: boolean
  variant?: keyof ReturnType<typeof looks>
}

/** Shares its row evenly with the buttons beside it. */
export function FooterButton({ label, onPress, disabled, variant = 'primary' }: FooterButtonProps) {
  const theme = useTheme()
  const { fill, label: color, border = fill }: Look = looks(theme)[variant]
  const { opacity } = theme
  return (
    <Control
      disabled={disabled}
      onPress={onPress}
      gap={{ x: spacing.md }}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: fill, borderColor: border },
        disabled ? { opacity: opacity.disabled } : pressed && { opacity: opacity.pressed },
      ]}
    >
      <ThemedTextV2 weight="semibold" size="md" numberOfLines={1} style={{ color }}>
        {label}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    maxWidth: 240,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: 8,
    borderWidth: 1,
  },
})
