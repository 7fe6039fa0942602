/*
 * Fills the space it is given with a gradient running straight down behind the children, in
 * colours taken from the current theme.
 */
import type { ViewProps } from 'react-native'
import { LinearGradient } from '../gradient/LinearGradient'
import { useThemeColors } from '../theme'

const TOP = { x: 0.5, y: 0 }
const BOTTOM = { x: 0.5, y: 1 }

/** The page behind a screen of the first design. */
export function ScreenBackground({ style, children }: Pick<ViewProps, 'style' | 'children'>) {
  const { gradientStops, gradientStart, gradientEnd } = useThemeColors().background
  // The start and end pair is used only when the theme has no list of stops at all; an empty list
  // would not fall through to it.
  const colors = gradientStops ?? [gradientStart, gradientEnd]
  return (
    <LinearGradient colors={colors} start={TOP} end={BOTTOM} style={[{ flex: 1 }, style]}>
      {children}
    </LinearGradient>
  )
}
