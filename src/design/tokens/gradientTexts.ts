/*
 * Builds CSS gradient texts from palette colours for createTheme to place among the tokens. The
 * builders are pure, and all but the orb's go through `linear`.
 */
import type { Palette } from './palettes'

type Stop = [color: string, percent: number]

/**
 * Stops are written in the order given, so callers list them by rising percent. An angle of 180
 * runs from top to bottom and 90 from left to right.
 */
const linear = (angle: number, ...stops: Stop[]) =>
  `linear-gradient(${angle}deg, ${stops.map(([color, percent]) => `${color} ${percent}%`).join(', ')})`

export const buildAppBackgroundGradient = ({ background }: Palette) =>
  linear(180, [background.gradientTop, 0], [background.gradientMid, 30], [background.gradientBottom, 100])

export const buildMenuGradient = ({ screen }: Palette) =>
  linear(180, [screen.menuTop, 0], [screen.menuMid, 30], [screen.menuBottom, 100])

export const buildShelfGradient = ({ screen }: Palette) =>
  linear(180, [screen.shelfTop, 0], [screen.shelfBottom, 100])

export const buildSheetGradient = ({ screen }: Palette) =>
  linear(180, [screen.sheetTop, 0], [screen.sheetBottom, 100])

/**
 * The bright colour stands at both 0 and 55, which keeps the upper part flat; the fade to the deep
 * colour takes up only the rest.
 */
export const buildGemGradient = ({ cta }: Palette) =>
  linear(180, [cta.accentBright, 0], [cta.accentBright, 55], [cta.accentDeep, 100])

/**
 * Written out because `linear` has no radial form. The centre lies up and left of the middle, so
 * the light colour sits there like a highlight.
 */
export const buildOrbGradient = ({ cta }: Palette) =>
  `radial-gradient(circle at 35% 30%, ${cta.accentLight} 0%, ${cta.accentDeep} 100%)`

export const buildToggleGradient = ({ cta }: Palette) =>
  linear(180, [cta.accentBright, 0], [cta.accentDeep, 100])

export const buildProgressGradient = ({ cta }: Palette) =>
  linear(90, [cta.accentDeep, 0], [cta.accentBright, 100])

export const buildGoldPodiumGradient = ({ podium: { gold } }: Palette) =>
  linear(180, [gold.top, 0], [gold.midBright, 30], [gold.midDark, 70], [gold.bottom, 100])

export const buildSilverPodiumGradient = ({ podium: { silver } }: Palette) =>
  linear(180, [silver.top, 0], [silver.mid, 50], [silver.bottom, 100])

export const buildBronzePodiumGradient = ({ podium: { bronze } }: Palette) =>
  linear(180, [bronze.top, 0], [bronze.mid, 50], [bronze.bottom, 100])

/**
 * Takes the flare group alone, not a whole palette. At 135 degrees the colours run from top left
 * to bottom right.
 */
export const buildFlareCellGradient = ({ gradientStart, gradientEnd }: Palette['flare']) =>
  linear(135, [gradientStart, 0], [gradientEnd, 100])

export const buildStandardCardGradient = ({ surface }: Palette) =>
  linear(180, [surface.cardStandardTop, 0], [surface.cardStandardBottom, 100])

export const buildInfoCardGradient = ({ surface }: Palette) =>
  linear(180, [surface.cardInfoTop, 0], [surface.cardInfoBottom, 100])

export const buildDarkerCardGradient = ({ surface }: Palette) =>
  linear(180, [surface.cardDarkerTop, 0], [surface.cardDarkerBottom, 100])
