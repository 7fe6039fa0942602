import type { StyleProp, ViewStyle } from 'react-native'
import { AppIcon, Control, type ControlProps, useDesignTokens } from '@/design'

interface Props {
  direction: 'left' | 'right'
  /** What it leads to. */
  label: string
  onPress: () => void
  disabled?: boolean
  gap?: ControlProps['gap']
  style?: StyleProp<ViewStyle>
}

export function ChevronButton({ direction, label, onPress, disabled, gap, style }: Props) {
  const { text } = useDesignTokens()
  return (
    <Control
      label={label}
      onPress={onPress}
      disabled={disabled}
      gap={gap}
      style={({ pressed }) => [{ opacity: pressed ? 0.5 : 1 }, style]}
    >
      <AppIcon name={direction === 'left' ? 'chevronLeft' : 'chevronRight'} size={22} color={text.primary} />
    </Control>
  )
}
