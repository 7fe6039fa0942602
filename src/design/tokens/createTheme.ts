/*
 * Turns a palette into the tree of tokens that components read by purpose. A colour is copied
 * under its new name, faded with rgbaOf, or composed into a CSS gradient text by gradientTexts.
 * currentDesign calls this for each palette at load and wraps the results in guardTheme, so the
 * work is not repeated when a player switches palette.
 */
import * as gradients from './gradientTexts'
import type { Palette } from './palettes'
import { rgbaOf } from './rgbaOf'
import { brandAssets, universalLight, universalShadow, universalStatus } from './sharedColors'

/**
 * Carried in the tokens as `name`, which DesignGate compares to choose a component.
 */
export type DesignVersion = 'v1' | 'v2'
/**
 * Follows the returned object, so a token added or renamed below changes the type for its readers
 * without a second declaration.
 */
export type DesignTokens = ReturnType<typeof createTheme>

/** Dims what lies behind a popup, in every palette. */
const SCRIM = 'rgba(20,9,61,0.55)'

/** Gives a palette's colours the names that screens use. */
export function createTheme(palette: Palette, name: DesignVersion) {
  const { text, cta, logo, surface, grid, rhyme, flare, ball } = palette
  // Groups spread here are fresh copies, while brand, status, light and shadow are the shared
  // objects themselves, so a change to one of those would show in every design. Tertiary and
  // caption are one colour at two opacities: '#B8A4FF' becomes rgba(184,164,255,0.75) and
  // rgba(184,164,255,0.7).
  return {
    name,
    screen: {
      appBackground: gradients.buildAppBackgroundGradient(palette),
      menuBackground: gradients.buildMenuGradient(palette),
      shelfBackground: gradients.buildShelfGradient(palette),
      sheetBackground: gradients.buildSheetGradient(palette),
      scrim: SCRIM,
    },
    logo: { ...logo },
    text: {
      primary: text.primary,
      secondary: text.secondary,
      tertiary: rgbaOf(text.secondary, 0.75),
      caption: rgbaOf(text.secondary, 0.7),
      accent: cta.accentBright,
      onLight: text.onLight,
      inactive: text.inactive,
    },
    cta: {
      gemGradient: gradients.buildGemGradient(palette),
      orbGradient: gradients.buildOrbGradient(palette),
      toggleGradient: gradients.buildToggleGradient(palette),
      progressGradient: gradients.buildProgressGradient(palette),
      textOnAccent: cta.accentTextDark,
      textOnAccentSecondary: cta.accentTextDarker,
      iconOnAccent: cta.iconOnAccent,
      gemInsetBottom: cta.gemInsetBottom,
      gemBloom: cta.gemBloom,
      orbShadow: cta.orbShadow,
      accentLight: cta.accentLight,
      accentBright: cta.accentBright,
      accentDeep: cta.accentDeep,
    },
    surface: {
      cardStandard: gradients.buildStandardCardGradient(palette),
      cardInfoPanel: gradients.buildInfoCardGradient(palette),
      cardDarker: gradients.buildDarkerCardGradient(palette),
      cardBorder: surface.cardBorder,
      chipInactive: surface.chipInactive,
      chipInactiveBorder: surface.chipInactiveBorder,
    },
    grid: { ...grid },
    rhyme: {
      orange: { ...rhyme.orange },
      blue: { ...rhyme.blue },
      yellow: { ...rhyme.yellow },
      green: { ...rhyme.green },
    },
    flare: { gradient: gradients.buildFlareCellGradient(flare), shadow: flare.shadow },
    ball: { ...ball, glowFalloff: rgbaOf(ball.glow, 0.2) },
    podium: {
      gold: gradients.buildGoldPodiumGradient(palette),
      silver: gradients.buildSilverPodiumGradient(palette),
      bronze: gradients.buildBronzePodiumGradient(palette),
      text: { gold: cta.accentTextDark, silver: text.onLight, bronze: text.primary },
    },
    brand: brandAssets,
    status: universalStatus,
    light: universalLight,
    shadow: universalShadow,
  }
}
