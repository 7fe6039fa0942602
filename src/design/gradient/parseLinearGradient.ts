import type { Gradient, Point } from './types'

const SIDES: Record<string, number> = { top: 0, right: 90, bottom: 180, left: 270 }
const DOWNWARDS = 180

/** Reads the notation of a CSS linear gradient; null for anything else. */
export function parseLinearGradient(css: string): Gradient | null {
  const inside = typeof css === 'string' && css.trim().match(/^linear-gradient\(([\s\S]*)\)$/)?.[1]
  if (!inside) return null

  const parts = splitAtTopLevel(inside)
  const angle = readDirection(parts[0] ?? '')
  const stops = (angle === null ? parts : parts.slice(1)).map(readStop)
  if (stops.length < 2) return null

  const positions = stops.map(stop => stop.position)
  return {
    colors: stops.map(stop => stop.color),
    locations: positions.some(position => position !== null) ? fillLocations(positions) : undefined,
    ...angleToStartEnd(angle ?? DOWNWARDS),
  }
}

/** Commas inside "rgba(…)" separate nothing. */
function splitAtTopLevel(text: string): string[] {
  const parts = ['']
  let depth = 0
  for (const character of text) {
    if (character === '(') depth += 1
    if (character === ')') depth -= 1
    if (character === ',' && depth === 0) parts.push('')
    else parts[parts.length - 1] += character
  }
  const trimmed = parts.map(part => part.trim())
  return trimmed.at(-1) ? trimmed : trimmed.slice(0, -1)
}

function readDirection(part: string): number | null {
  const degrees = part.match(/^(-?\d+(?:\.\d+)?)deg$/)?.[1]
  if (degrees) return Number(degrees)
  const side = part.match(/^to\s+(.*)$/)?.[1]
  return side === undefined ? null : (SIDES[side.trim()] ?? DOWNWARDS)
}

function readStop(part: string): { color: string; position: number | null } {
  const [, color, percent] = part.match(/^([\s\S]*?)\s+(-?\d+(?:\.\d+)?)%$/) ?? []
  return color === undefined ? { color: part, position: null } : { color, position: Number(percent) / 100 }
}

/** Spreads the stops without a position evenly between their neighbours. */
function fillLocations(positions: (number | null)[]): number[] {
  const known = [...positions]
  known[0] ??= 0
  known[known.length - 1] ??= 1
  let before = 0
  return known.map((position, index) => {
    if (position !== null) {
      before = index
      return position
    }
    const after = known.findIndex((next, at) => at > index && next !== null)
    const from = known[before] as number
    const to = known[after] as number
    return from + ((to - from) * (index - before)) / (after - before)
  })
}

/** 0 points up and angles grow clockwise, as in CSS. */
function angleToStartEnd(angle: number): { start: Point; end: Point } {
  const radians = (angle * Math.PI) / 180
  const x = Math.sin(radians) / 2
  const y = -Math.cos(radians) / 2
  return { start: { x: 0.5 - x, y: 0.5 - y }, end: { x: 0.5 + x, y: 0.5 + y } }
}
