import type { Ref } from 'react'
import type { View } from 'react-native'
import { AppIcon, Control, type IconName, LEAST_TOUCH, useTheme } from '@/design'

interface Props {
  icon: IconName
  label: string
  onPress: () => void
  onLongPress?: () => void
  size: number
  color?: string
  disabled?: boolean
  gap?: number
  /** For a button that stays switched on. */
  isOn?: boolean
  /** The last of a row: it may reach out to the right. */
  isLast?: boolean
  /** No other button is near. */
  isAlone?: boolean
  ref?: Ref<View>
}

const PADDING = 4

/** The first design's player button: an icon and, unless it is switched on, nothing around it. */
export function IconButton({
  icon,
  label,
  onPress,
  onLongPress,
  size,
  color,
  disabled = false,
  gap = 8,
  isOn,
  isLast,
  isAlone,
  ref,
}: Props) {
  const { colors, borderRadius } = useTheme()
  const look = isOn && { backgroundColor: colors.status.success, borderRadius: borderRadius.md }
  return (
    <Control
      ref={ref}
      label={label}
      aria-pressed={isOn}
      onPress={onPress}
      onLongPress={onLongPress}
      disabled={disabled}
      gap={isAlone ? undefined : { left: gap, right: isLast ? LEAST_TOUCH - size - 2 * PADDING : gap }}
      style={[{ padding: PADDING, opacity: disabled ? 0.3 : 1 }, look]}
    >
      <AppIcon
        name={icon}
        size={size}
        color={disabled ? colors.text.muted : isOn ? colors.interactive.buttonCtaText : color}
      />
    </Control>
  )
}
