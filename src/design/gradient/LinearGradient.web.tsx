import { View, type ViewStyle } from 'react-native'
import { asSurface } from './marks'
import type { LinearGradientProps } from './types'

/** Left to the browser's own gradients, which need no measuring and no second render. */
export function LinearGradient({ colors, locations, start, end, style, ...view }: LinearGradientProps) {
  const angle = 90 + (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI
  const stops = colors.map((color, index) =>
    locations ? `${color} ${(locations[index] as number) * 100}%` : color,
  )
  const backgroundImage = `linear-gradient(${Math.round(angle * 100) / 100}deg, ${stops.join(', ')})`
  return <View {...asSurface} {...view} style={[style, { backgroundImage } as ViewStyle]} />
}
