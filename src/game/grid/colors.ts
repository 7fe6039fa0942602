/** The grid's colours in the first design. */
export interface GameColors {
  rhymeSequence: readonly string[]
  cellBackgroundPositive: string
  cellBorderPositive: string
  preDropCell: string
  preDropBorder: string
  preDropSquare: string
  emptyDot: string
  textMuted: string
  cellOutlineWidth?: number
  /** From the lowest row to the top one. */
  rowOpacityStops?: readonly number[]
}

export const SEQUENTIAL_COLORS = ['#FF8C00', '#3B82F6', '#FBBF24', '#22C55E']

export const DEFAULT_GAME_COLORS: GameColors = {
  rhymeSequence: SEQUENTIAL_COLORS,
  cellBackgroundPositive: '#7A7A7A',
  cellBorderPositive: '#5A5A5A',
  preDropCell: '#3A3A3A',
  preDropBorder: '#2A2A2A',
  preDropSquare: '#555555',
  emptyDot: 'rgba(255, 255, 255, 0.15)',
  textMuted: 'rgba(255, 255, 255, 0.4)',
  cellOutlineWidth: 4,
  rowOpacityStops: [0.4, 0.55, 0.7, 0.85, 1],
}

/** Gives each letter "A" to "Z" the next value of the list, round and round. */
export function byGroup<T>(values: readonly T[]): Record<string, T> {
  const groups: Record<string, T> = {}
  for (let index = 0; values.length > 0 && index < 26; index++) {
    groups[String.fromCharCode(65 + index)] = values[index % values.length] as T
  }
  return groups
}

export const buildGroupColorMap = (colors: readonly string[] = SEQUENTIAL_COLORS) => byGroup(colors)

/** Changes each channel of a six-digit hex colour and leaves every other text as it is. */
function mapChannels(color: string, change: (channel: number) => number): string {
  if (!/^#[\da-f]{6}$/i.test(color)) return color
  return color.toLowerCase().replace(/[\da-f]{2}/g, digits => {
    const channel = Math.floor(change(Number.parseInt(digits, 16)) + 0.5)
    return channel.toString(16).padStart(2, '0')
  })
}

export const lightenColor = (color: string) => mapChannels(color, channel => channel + (255 - channel) * 0.25)
export const darkenColor = (color: string) => mapChannels(color, channel => channel * 0.82)
