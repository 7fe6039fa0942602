export interface Shape {
  /** Outline in the notation of an SVG path. */
  d: string
  isFilled?: boolean
  lineWidth?: number
  roundCaps?: boolean
  roundJoins?: boolean
  opacity?: number
}

type Ends = 'square' | 'caps' | 'joins' | 'round'

export const fill = (d: string, opacity?: number): Shape => ({ d, isFilled: true, opacity })

/** Filled, with a thin line of the same colour that softens the corners. */
export const edged = (lineWidth: number, d: string): Shape => ({
  d,
  lineWidth,
  isFilled: true,
  roundJoins: true,
})

export const stroke = (lineWidth: number, ends: Ends, d: string): Shape => ({
  d,
  lineWidth,
  roundCaps: ends === 'caps' || ends === 'round',
  roundJoins: ends === 'joins' || ends === 'round',
})

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`

export function rect(x: number, y: number, width: number, height: number, radius: number) {
  const arc = `a${radius} ${radius} 0 0 1`
  const across = width - 2 * radius
  const down = height - 2 * radius
  return (
    `M${x + radius} ${y}h${across}${arc} ${radius} ${radius}v${down}${arc} ${-radius} ${radius}` +
    `h${-across}${arc} ${-radius} ${-radius}v${-down}${arc} ${radius} ${-radius}Z`
  )
}
