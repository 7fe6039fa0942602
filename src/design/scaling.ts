import { getFrameDimensions } from './window'

/** Every size in the app is written for a window this wide. */
const REFERENCE_WIDTH = 390
/** Wider windows get more room instead of larger controls. */
const WIDEST_SCALED_WINDOW = 800
/** A phone on its side is wide, but has no room for larger controls. */
const WIDEST_TO_HEIGHT = 1.2
const DEFAULT_FACTOR = 0.5
/** The pill radius of the first design means "fully round" and is never scaled. */
const NEVER_SCALED = 9999

export function scale(size: number): number {
  const { width, height } = getFrameDimensions()
  return (size * Math.min(width, WIDEST_SCALED_WINDOW, height * WIDEST_TO_HEIGHT)) / REFERENCE_WIDTH
}

/** Follows the window's width by `factor`: 0 keeps the size, 1 is fully proportional. */
export function moderateScale(size: number, factor = DEFAULT_FACTOR): number {
  return size + (scale(size) - size) * factor
}

export function ms(size: number, factor = DEFAULT_FACTOR): number {
  return Math.round(moderateScale(size, factor))
}

type Sizes = Record<string, unknown>
type Padding = Record<string, { vertical: number; horizontal: number }>

/** The parts of a first-design theme that follow the window. */
interface ScalableTheme {
  typography: { sizes: object }
  spacing: object
  iconSizes: object
  borderRadius: object
  components: { button: { heights: object; padding: object } }
}

function scaleObject<T extends object>(group: T, factor: number, minimum = 0): T {
  const scaled = Object.entries(group as Sizes).map(([key, value]) => [
    key,
    typeof value !== 'number' || value === NEVER_SCALED ? value : Math.max(minimum, ms(value, factor)),
  ])
  return Object.fromEntries(scaled) as T
}

function scaleButtonPadding<T extends object>(group: T, factor: number): T {
  const scaled = Object.entries(group as Padding).map(([size, { vertical, horizontal }]) => [
    size,
    { vertical: ms(vertical, factor), horizontal: ms(horizontal, factor) },
  ])
  return Object.fromEntries(scaled) as T
}

export function applyScaling<T extends ScalableTheme>(theme: T): T {
  const { typography, components } = theme
  const { button } = components
  return {
    ...theme,
    typography: { ...typography, sizes: scaleObject(typography.sizes, 0.35, 9) },
    spacing: scaleObject(theme.spacing, 0.5),
    iconSizes: scaleObject(theme.iconSizes, 0.4),
    borderRadius: scaleObject(theme.borderRadius, 0),
    components: {
      ...components,
      button: {
        ...button,
        heights: scaleObject(button.heights, 0.5),
        padding: scaleButtonPadding(button.padding, 0.5),
      },
    },
  }
}
