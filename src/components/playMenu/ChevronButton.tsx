import type { StyleProp, ViewStyle } from 'react-native'
import { AppIcon, Control, useDesignTokens } from '@/design'

interface Props {
  direction: 'left' | 'right'
  /** What it leads to. */
  label: string
  onPress: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

export function ChevronButton({ direction, label, onPress, disabled, style }: Props) {
  const { text } = useDesignTokens()
  return (
    <Control
      label={label}
      onPress={onPress}
      disabled={disabled}
      style={({ pressed }) => [{ opacity: pressed ? 0.5 : 1 }, style]}
    >
      <AppIcon name={direction === 'left' ? 'chevronLeft' : 'chevronRight'} size={22} color={text.primary} />
    </Control>
  )
}
