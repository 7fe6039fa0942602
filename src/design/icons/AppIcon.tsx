import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useTheme } from '../theme'
import { Drawing } from './Drawing'
import { ICONS } from './drawings'
import type { Shape } from './shapes'

export type IconName = keyof typeof ICONS
export const ICON_NAMES = Object.keys(ICONS) as IconName[]

interface AppIconProps {
  name: IconName
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

export function AppIcon({ name, size = 24, color, style }: AppIconProps) {
  const { colors } = useTheme()
  const shapes: Shape[] | undefined = ICONS[name]
  if (!shapes) return null
  const drawing = <Drawing shapes={shapes} size={size} color={color || colors.text.primary} />
  return style ? <View style={style}>{drawing}</View> : drawing
}
