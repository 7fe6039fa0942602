import { type DesignVersion, type RouteName, ThemeTracker, type TrackedColor } from '@/design'

/** Every group of the first design's colours, by the first part of a token's path. */
export const COLOR_CATEGORIES = [
  { title: 'Brand & Identity', prefix: 'brand' },
  { title: 'Backgrounds & Surfaces', prefix: 'background' },
  { title: 'Chrome / Navigation', prefix: 'chrome' },
  { title: 'Borders', prefix: 'border' },
  { title: 'Text', prefix: 'text' },
  { title: 'Interactive / Buttons', prefix: 'interactive' },
  { title: 'Gameplay', prefix: 'game' },
  { title: 'Status / Semantic', prefix: 'status' },
] as const

interface HandWritten {
  /** By source path, in the order of the lines. */
  colors: Record<string, { hex: string; line: number }[]>
  /** By screen: it and the sources that it draws, of those that write colours. */
  drawn: Record<string, string[]>
}

const HAND_WRITTEN: HandWritten = require('../../../data/colors/handWritten.json')

/** Screens whose file is not named after their route. */
const FILES: Partial<Record<RouteName, Partial<Record<DesignVersion, string>>>> = {
  PlayMenu: { v2: 'PlayMenuScreenV2' },
  GameEnd: { v2: 'GameEndScreenV2' },
  RandomWordGenerator: { v1: 'RandomWordPlayScreen', v2: 'RandomWordGeneratorV2' },
  RhymeDictionary: { v2: 'RhymeDictionaryScreenV2' },
  MyContent: { v2: 'CustomWordListsScreenV2' },
}

export function routeToFile(route: RouteName | null, design: DesignVersion) {
  if (!route) return null
  const file = FILES[route]?.[design] ?? `${route}Screen`
  const inFirstDesign = `screens/firstDesign/${file}`
  return design === 'v1' && inFirstDesign in HAND_WRITTEN.drawn ? inFirstDesign : `screens/${file}`
}

const prefixOf = (path: string) => path.split('.')[0]

/** The groups that have a token among these; last, what belongs to none. */
export function groupTokensByCategory(reads: readonly TrackedColor[]) {
  const isKnown = ({ path }: TrackedColor) => COLOR_CATEGORIES.some(({ prefix }) => prefix === prefixOf(path))
  const groups = COLOR_CATEGORIES.map(({ title, prefix }) => ({
    title: title as string,
    items: reads.filter(({ path }) => prefixOf(path) === prefix),
  }))
  return [...groups, { title: 'Other', items: reads.filter(read => !isKnown(read)) }].filter(
    ({ items }) => items.length > 0,
  )
}

/** Which colours a screen takes from the theme, and which ones its sources write by hand. */
export function auditColors(route: RouteName | null, design: DesignVersion) {
  const reads = route ? ThemeTracker.getColorsForRoute(route) : []
  const themeColors = new Set(
    reads.flatMap(({ value }) => value).map(value => typeof value === 'string' && value.toLowerCase()),
  )
  const screen = routeToFile(route, design)
  const files = new Set([...(HAND_WRITTEN.drawn[screen ?? ''] ?? []), ...ThemeTracker.getActiveFiles()])
  const handWritten = [...files].flatMap(file =>
    (HAND_WRITTEN.colors[file] ?? []).map(({ hex, line }) => ({
      hex,
      place: `${file.split('/').at(-1)}:${line}`,
      isInTheme: themeColors.has(hex),
    })),
  )
  return { reads, handWritten }
}
