/*
 * Draws a card: a view with the theme's fill, thin border and rounded corners, over which the
 * caller's style is laid. All other view props pass straight through.
 */
import { View, type ViewProps } from 'react-native'
import { type Theme, useTheme } from '../theme'

interface ThemedSurfaceProps extends ViewProps {
  elevated?: boolean
  /**
   * A name the theme lacks gives the 'xl' corners, not those of the default '2xl'.
   */
  radius?: keyof Theme['borderRadius']
}

export function ThemedSurface({ elevated = false, radius = '2xl', style, ...view }: ThemedSurfaceProps) {
  const { colors, borderRadius, borderWidth } = useTheme()
  const { surface, surfaceElevated } = colors.background
  return (
    <View
      {...view}
      style={[
        {
          backgroundColor: elevated ? surfaceElevated : surface,
          borderRadius: borderRadius[radius] ?? borderRadius.xl,
          borderWidth: borderWidth.thin,
          borderColor: colors.border.primary,
        },
        style,
      ]}
    />
  )
}
