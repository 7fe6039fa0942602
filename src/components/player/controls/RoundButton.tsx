import type { Ref } from 'react'
import { StyleSheet, type View } from 'react-native'
import { AppIcon, Control, type IconName, LEAST_TOUCH, rgbaOf, useDesignTokens, V2Gradient } from '@/design'

interface Props {
  icon: IconName
  label: string
  onPress: () => void
  disabled?: boolean
  size: number
  iconSize: number
  /** The one that starts and stops the sound. */
  isMain?: boolean
  /** The last of a row: it may reach out to the right. */
  isLast?: boolean
  /** No other button is near. */
  isAlone?: boolean
  ref?: Ref<View>
}

const GAP = 8

/** The second design's round player button. */
export function RoundButton({
  icon,
  label,
  onPress,
  disabled = false,
  size,
  iconSize,
  isMain = false,
  isLast = false,
  isAlone = false,
  ref,
}: Props) {
  const { cta, text, surface } = useDesignTokens()
  return (
    <Control
      ref={ref}
      label={label}
      onPress={onPress}
      disabled={disabled}
      gap={isAlone ? undefined : { left: GAP, right: isLast ? Math.max(GAP, LEAST_TOUCH - size) : GAP }}
      style={({ pressed }) => [
        styles.button,
        { width: size, height: size, borderRadius: size / 2, opacity: disabled ? 0.5 : pressed ? 0.8 : 1 },
        isMain
          ? { boxShadow: `0 2px 8px ${rgbaOf(cta.accentBright, 0.35)}` }
          : { backgroundColor: surface.chipInactive },
      ]}
    >
      {isMain && (
        <V2Gradient css={cta.gemGradient} style={[StyleSheet.absoluteFill, { borderRadius: size / 2 }]} />
      )}
      <AppIcon name={icon} size={iconSize} color={isMain ? cta.iconOnAccent : text.primary} />
    </Control>
  )
}

const styles = StyleSheet.create({ button: { alignItems: 'center', justifyContent: 'center' } })
