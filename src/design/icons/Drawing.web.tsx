import type { DrawingProps } from './types'

/** As every view of React Native, it lies above what was drawn before it, and long texts beside it do not squeeze it. */
const block = { display: 'block', position: 'relative', flexShrink: 0 } as const

/** The browser draws vectors by itself: no library on the way to the first screen. */
export function Drawing({ shapes, size, color }: DrawingProps) {
  return (
    <svg width={size} height={size} viewBox="0 0 24 24" fill="none" color={color} style={block} aria-hidden>
      {shapes.map(shape => (
        <path
          key={shape.d}
          d={shape.d}
          fill={shape.isFilled ? 'currentColor' : undefined}
          stroke={shape.lineWidth ? 'currentColor' : undefined}
          strokeWidth={shape.lineWidth}
          strokeLinecap={shape.roundCaps ? 'round' : undefined}
          strokeLinejoin={shape.roundJoins ? 'round' : undefined}
          opacity={shape.opacity}
        />
      ))}
    </svg>
  )
}
