import { useMemo } from 'react'
import { View, type ViewProps } from 'react-native'
import { LinearGradient } from './LinearGradient'
import { parseLinearGradient } from './parseLinearGradient'

/** Paints a gradient text of the design tokens. Any other text is a plain fill of its first colour. */
export function V2Gradient({ css, style, ...view }: { css: string } & ViewProps) {
  const gradient = useMemo(() => parseLinearGradient(css), [css])
  if (gradient) return <LinearGradient {...gradient} {...view} style={style} />
  return <View {...view} style={[{ backgroundColor: firstColor(css) }, style]} />
}

function firstColor(css: string): string | undefined {
  return typeof css === 'string' ? css.match(/#[0-9a-f]{3,8}|rgba?\([^)]*\)/i)?.[0] : undefined
}
