import Svg, { Path } from 'react-native-svg'
import type { DrawingProps } from './types'

export function Drawing({ shapes, size, color }: DrawingProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      {shapes.map(shape => (
        <Path
          key={shape.d}
          d={shape.d}
          fill={shape.isFilled ? color : 'none'}
          stroke={shape.lineWidth ? color : 'none'}
          strokeWidth={shape.lineWidth}
          strokeLinecap={shape.roundCaps ? 'round' : 'butt'}
          strokeLinejoin={shape.roundJoins ? 'round' : 'miter'}
          opacity={shape.opacity}
        />
      ))}
    </Svg>
  )
}
