/*
 * Draws the button used throughout the studio, together with the row style that its flex width
 * relies on. Colours follow the disabled and pressed states, and the size changes only the height
 * and the text.
 */
import { StyleSheet } from 'react-native'
import { Control, spacing, ThemedText, useTheme } from '@/design'

interface StudioButtonProps {
  label: string
  disabled: boolean
  onPress: () => void
  /** For many in one row. */
  isSmall?: boolean
}

/** Shares its row evenly with the buttons beside it. */
export function StudioButton({ label, disabled, onPress, isSmall = false }: StudioButtonProps) {
  const { background, border, interactive } = useTheme().colors
  // The background asks for disabled before pressed, so a disabled button keeps its flat surface
  // whatever the press state says.
  return (
    <Control
      disabled={disabled}
      onPress={onPress}
      gap={{ x: GAP }}
      style={({ pressed }) => [
        styles.button,
        isSmall ? styles.small : styles.large,
        {
          borderColor: border.primary,
          backgroundColor: disabled
            ? background.surface
            : pressed
              ? interactive.buttonCta
              : background.surfaceElevated,
        },
      ]}
    >
      {({ pressed }) => (
        <ThemedText
          variant={disabled ? 'muted' : 'primary'}
          font="body"
          weight="semibold"
          size={isSmall ? 'sm' : 'md'}
          style={[styles.label, pressed && { color: interactive.buttonCtaText }]}
        >
          {label}
        </ThemedText>
      )}
    </Control>
  )
}

/**
 * Used for the space between buttons and for the gap given to Control, so both change together. It
 * has to stand above studioRow, which reads it while the module loads.
 */
const GAP = spacing.sm

export const studioRow = { flexDirection: 'row', gap: GAP } as const

const styles = StyleSheet.create({
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 2,
    borderWidth: 1,
    borderRadius: 8,
  },
  large: { minHeight: 48 },
  small: { minHeight: 40 },
  label: { textAlign: 'center', fontVariant: ['tabular-nums'] },
})
