/*
 * Gives its children a theme rebuilt from the second design's tokens, while the rest of the
 * context, such as the setters, passes through from the provider above. Components below keep
 * reading the theme in the usual way and need no knowledge of the switch. The new theme starts
 * from `baseTheme`, not from the theme above, so colour overrides made there do not reach these
 * children.
 */
import { type ReactNode, useMemo } from 'react'
import { radii } from '../layout'
import {
  type DesignTokens,
  getColorPaletteName,
  type Palette,
  palettes,
  rgbaOf,
  useDesignTokens,
} from '../tokens'
import { fontFace } from '../type/typography'
import { baseTheme, type Theme } from './baseTheme'
import { ThemeContext, useThemeContext } from './themeContext'

/** For parts that players share with the console: its theme, with the colours, corners and type of the second design. */
export function SecondDesignTheme({ children }: { children: ReactNode }) {
  const context = useThemeContext()
  const tokens = useDesignTokens()
  // Keeps the same object until the context or the tokens change, which spares the consumers
  // needless renders. The palette's name is read at the moment of rebuilding.
  const value = useMemo(
    () => ({ ...context, theme: themeOf(tokens, palettes[getColorPaletteName()]) }),
    [context, tokens],
  )
  return <ThemeContext value={value}>{children}</ThemeContext>
}

/**
 * Leaves `baseTheme` untouched by copying each group it changes. In the copied groups the spread
 * comes first, so the keys written after it win. The text and border colours are written out in
 * full with no spread, so a key added to either of them in `baseTheme` needs a value here too.
 */
export function themeOf(tokens: DesignTokens, palette: Palette): Theme {
  const { text, cta, surface, grid, rhyme, status, light } = tokens
  const { colors, typography, borderRadius } = baseTheme
  // Taken apart because heading is passed on whole, while body keeps its other weights and has
  // only semibold and bold replaced.
  const { heading, body } = typography.fontWeights
  return {
    ...baseTheme,
    colors: {
      ...colors,
      brand: { ...colors.brand, primary: palette.hueRamps.brandWorld[600] },
      background: {
        ...colors.background,
        surface: grid.cellEmptyBackground,
        surfaceElevated: surface.chipInactive,
      },
      // Light enough for small letters on a card, wherever the page is scrolled to.
      text: {
        primary: text.primary,
        secondary: rgbaOf(text.primary, 0.85),
        muted: rgbaOf(text.primary, 0.7),
        link: cta.accentBright,
      },
      border: { primary: surface.chipInactiveBorder, focus: cta.accentBright },
      status: { ...status, success: rhyme.green.block },
      chrome: { ...colors.chrome, playerBackground: palette.screen.sheetBottom },
      interactive: {
        ...colors.interactive,
        buttonCta: cta.accentBright,
        buttonCtaText: cta.textOnAccent,
        switchTrackOn: cta.accentBright,
        switchTrackOff: grid.cellEmptyBackground,
        switchThumb: light.thumbWhite,
      },
    },
    typography: {
      ...typography,
      // Here headings and buttons are set in the display face.
      fontWeights: {
        heading,
        body: { ...body, semibold: fontFace('display', 'semibold'), bold: fontFace('display', 'bold') },
      },
    },
    spacing: { ...baseTheme.spacing, sm: 8, md: 14 },
    borderRadius: { ...borderRadius, md: radii.button, lg: radii.surface },
  }
}
