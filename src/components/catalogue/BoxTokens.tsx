/*
 * Draws the theme's radii, shadows and opacities as sample boxes, with a card for each group. The
 * entries are read from the theme while rendering, so a token added there shows up without a
 * change here. Boxes lays the samples out, and Box draws one with its name and, where it has one,
 * its number.
 */
import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { shadowStyle, type Theme, useTheme } from '@/design'
import { CatalogueCard, Muted } from './Section'

/** Boxes need not be rounder than half their height. */
const ROUNDEST = 25
/** The glows are a group of their own. */
const withGlows = ({ glow, ...shadows }: Theme['shadows']) => ({
  ...shadows,
  ...Object.fromEntries(Object.entries(glow).map(([name, shadow]) => [`glow.${name}`, shadow])),
})

/** Radii, shadows and opacities. */
export function BoxTokens() {
  const { borderRadius, colors, opacity, shadows } = useTheme()
  const { primary } = colors.brand
  return (
    <>
      <CatalogueCard title="Border Radius">
        <Boxes>
          {Object.entries(borderRadius).map(([name, value]) => (
            <Box
              key={name}
              title={name}
              value={value}
              style={{ backgroundColor: primary, borderRadius: Math.min(value, ROUNDEST) }}
            />
          ))}
        </Boxes>
      </CatalogueCard>
      <CatalogueCard title="Shadows">
        <Boxes>
          {Object.entries(withGlows(shadows)).map(([name, shadow]) => (
            <Box
              key={name}
              title={name}
              style={{
                width: 80,
                backgroundColor: colors.background.surfaceElevated,
                ...shadowStyle(shadow),
              }}
            />
          ))}
        </Boxes>
      </CatalogueCard>
      <CatalogueCard title="Opacity">
        <Boxes>
          {Object.entries(opacity).map(([name, value]) => (
            <Box key={name} title={name} value={value} style={{ backgroundColor: primary, opacity: value }} />
          ))}
        </Boxes>
      </CatalogueCard>
    </>
  )
}

/**
 * Wraps onto further rows, so a group may grow without running off the side.
 */
function Boxes({ children }: { children: ReactNode }) {
  const { spacing } = useTheme()
  return <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing['2xl'] }}>{children}</View>
}

/**
 * The style comes after the 50 by 50 default and may override it, as the shadows do with a width
 * of 80. Shadows pass no value, not being a single number; the check is against undefined so that
 * a 0 still gets its caption. The caption is the token's own value: a radius of 40 would be drawn
 * as 25 but captioned 40.
 */
function Box({ title, value, style }: { title: string; value?: number; style: ViewStyle }) {
  const { spacing } = useTheme()
  return (
    <View style={{ alignItems: 'center', gap: spacing.sm }}>
      <View style={[{ width: 50, height: 50 }, style]} />
      <Muted>{title}</Muted>
      {value !== undefined && <Muted>{value}</Muted>}
    </View>
  )
}
