import { createContext, useContext, useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Control, spacing, type Theme, ThemedTextV2, useResponsiveLayout, useTheme } from '@/design'
import { afterLatePresses } from '@/platform/clock'

interface Look {
  fill: string
  label: string
  border?: string
}

const GREY = '#555555'
const DARK = '#000000'
const WHITE = '#FFFFFF'

const looks = ({ colors }: Theme) => {
  const { background, border, brand, interactive, status, text } = colors
  const cta: Look = { fill: interactive.buttonCta, label: interactive.buttonCtaText }
  return {
    primary: cta,
    cta,
    secondary: { fill: background.surfaceElevated, label: text.primary },
    success: { fill: status.success, label: DARK },
    danger: { fill: status.error, label: WHITE },
    ghost: { fill: 'transparent', label: text.secondary, border: border.primary },
    grey: { fill: GREY, label: WHITE },
    brandPurple: { fill: brand.primary, label: WHITE },
  } satisfies Record<string, Look>
}

interface FooterButtonProps {
  label: string
  onPress: () => void
  disabled?: boolean
  variant?: keyof ReturnType<typeof looks>
}

const NEW_MS = 1000
/** Four buttons side by side need smaller letters here. */
const NARROW = 375

/** Around a row of buttons: whether it has been on show for a while. */
export const IsStandingRow = createContext({ current: false })

/** What comes into a standing row takes the place of another button, whose next press may be on its way. */
function useIsNew() {
  const row = useContext(IsStandingRow)
  const [isNew, setNew] = useState(() => row.current)
  useEffect(() => afterLatePresses(NEW_MS, () => setNew(false)), [])
  return isNew
}

/** Shares its row evenly with the buttons beside it. */
export function FooterButton({
  label,
  onPress,
  disabled: isOff = false,
  variant = 'primary',
}: FooterButtonProps) {
  const theme = useTheme()
  const disabled = useIsNew() || isOff
  const { fill, label: color, border = fill }: Look = looks(theme)[variant]
  const { borderRadius, opacity, typography } = theme
  const { width } = useResponsiveLayout()
  return (
    <Control
      disabled={disabled}
      onPress={onPress}
      gap={{ x: spacing.md }}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: fill, borderColor: border, borderRadius: borderRadius.md },
        disabled ? { opacity: opacity.disabled } : pressed && { opacity: opacity.pressed },
      ]}
    >
      <ThemedTextV2
        size={width < NARROW ? 'body' : 'md'}
        numberOfLines={1}
        style={{ color, fontFamily: typography.fontWeights.body.semibold }}
      >
        {label}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    minWidth: 68, // in the narrowest windows they stand in two rows
    maxWidth: 240,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.xs,
    borderWidth: 1,
  },
})
