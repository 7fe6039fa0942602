import { AppIcon, Control, type IconName, useTheme } from '@/design'

interface Props {
  icon: IconName
  label: string
  onPress: () => void
  size: number
  color?: string
  disabled?: boolean
  gap?: number
}

/** The first design's player button: an icon and nothing around it. */
export function IconButton({ icon, label, onPress, size, color, disabled = false, gap = 8 }: Props) {
  const { colors } = useTheme()
  return (
    <Control
      label={label}
      onPress={onPress}
      disabled={disabled}
      gap={{ x: gap }}
      style={{ padding: 4, opacity: disabled ? 0.3 : 1 }}
    >
      <AppIcon name={icon} size={size} color={disabled ? colors.text.muted : color} />
    </Control>
  )
}
