interface Rgba {
  channels: readonly number[]
  alpha: number
}

/** What the viewer's colours lie on. */
export const GROUND = '#1a1a1a'
const GROUND_CHANNEL = 0x1a

/** Takes hex texts of three or six digits and more, "rgb(" and "rgba(" texts. */
export function parseRgb(color: string): Rgba | null {
  if (!color.startsWith('#')) {
    const inside = /rgba?\(([^)]*)/.exec(color)?.[1]
    if (inside === undefined) return null
    const [red = Number.NaN, green = Number.NaN, blue = Number.NaN, alpha = 1] = inside
      .split(',')
      .map(Number.parseFloat)
    return { channels: [red, green, blue], alpha }
  }
  const digits = color.slice(1)
  const hex = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  if (hex.length < 6) return null
  return { channels: [0, 2, 4].map(at => Number.parseInt(hex.slice(at, at + 2), 16)), alpha: 1 }
}

/** The colour of a text on this colour. What shines through it is the viewer's dark ground. */
export function readableOn(color: string): '#111' | '#fff' {
  const rgba = parseRgb(color)
  if (!rgba) return '#fff'
  const [red = 0, green = 0, blue = 0] = rgba.channels.map(
    channel => channel * rgba.alpha + GROUND_CHANNEL * (1 - rgba.alpha),
  )
  return (0.299 * red + 0.587 * green + 0.114 * blue) / 255 > 0.55 ? '#111' : '#fff'
}
