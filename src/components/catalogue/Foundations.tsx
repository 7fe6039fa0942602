import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { COLOR_CATEGORIES } from '@/components/dev'
import { AppIcon, ICON_NAMES, shadowStyle, type Theme, ThemedText, useTheme } from '@/design'
import { flattenColors } from './flattenColors'
import { CatalogueCard, Muted } from './Section'

/** Every token of the first design's theme, drawn as what it is. */
export const Foundations = () => (
  <>
    <Colors />
    <TypeSizes />
    <Faces />
    <SpacingTokens />
    <BoxTokens />
    <Icons />
  </>
)

function Colors() {
  const { colors, spacing } = useTheme()
  const entries = flattenColors(colors)
  return (
    <CatalogueCard title={`Colors (${entries.length})`}>
      {COLOR_CATEGORIES.map(({ title, prefix }) => {
        const group = entries.filter(({ label }) => label.split('.')[0] === prefix)
        if (group.length === 0) return null
        return (
          <View key={prefix} style={{ gap: spacing.md }}>
            <ThemedText font="body" weight="semibold" size="md">{`${title} (${group.length})`}</ThemedText>
            {group.map(({ label, value }) => (
              <View key={label} style={{ flexDirection: 'row', alignItems: 'center', gap: spacing.md }}>
                <Swatch color={value} />
                <View style={{ flex: 1 }}>
                  <ThemedText font="body" size="md" numberOfLines={1}>
                    {label}
                  </ThemedText>
                  <Muted>{value}</Muted>
                </View>
              </View>
            ))}
          </View>
        )
      })}
    </CatalogueCard>
  )
}

function Swatch({ color }: { color: string }) {
  const { borderRadius, borderWidth, colors } = useTheme()
  return (
    <View
      style={{
        width: 36,
        height: 36,
        borderRadius: borderRadius.md,
        borderWidth: borderWidth.thin,
        borderColor: colors.border.primary,
        backgroundColor: /^(#|rgb)/.test(color) ? color : undefined,
      }}
    />
  )
}

function TypeSizes() {
  const { sizes } = useTheme().typography
  return (
    <CatalogueCard title="Typography Sizes">
      {(Object.keys(sizes) as (keyof typeof sizes)[]).map(name => (
        <ThemedText key={name} font="body" size={name}>{`${name} (${sizes[name]}px)`}</ThemedText>
      ))}
    </CatalogueCard>
  )
}

function Faces() {
  const { fontWeights, sizes } = useTheme().typography
  return (
    <CatalogueCard title="Font Weights">
      {Object.entries(fontWeights).map(([family, weights]) => (
        <View key={family}>
          <Muted>{family}</Muted>
          {Object.entries(weights).map(([weight, fontFamily]) => (
            <ThemedText key={weight} style={{ fontFamily, fontSize: sizes.lg }}>
              {`${weight}: The quick brown fox`}
            </ThemedText>
          ))}
        </View>
      ))}
    </CatalogueCard>
  )
}

function SpacingTokens() {
  const { colors, spacing } = useTheme()
  return (
    <CatalogueCard title="Spacing">
      {Object.entries(spacing).map(([name, value]) => (
        <View key={name} style={{ flexDirection: 'row', alignItems: 'center' }}>
          <View style={{ width: 80 }}>
            <Muted>{`${name} (${value})`}</Muted>
          </View>
          <View style={{ width: value, height: spacing.md, backgroundColor: colors.border.primary }} />
        </View>
      ))}
    </CatalogueCard>
  )
}

/** Boxes need not be rounder than half their height. */
const ROUNDEST = 25
/** The glows are a group of their own. */
const withGlows = ({ glow, ...shadows }: Theme['shadows']) => ({
  ...shadows,
  ...Object.fromEntries(Object.entries(glow).map(([name, shadow]) => [`glow.${name}`, shadow])),
})

function BoxTokens() {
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

function Boxes({ children }: { children: ReactNode }) {
  const { spacing } = useTheme()
  return <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing['2xl'] }}>{children}</View>
}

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

function Icons() {
  const { spacing } = useTheme()
  return (
    <CatalogueCard title={`Icons (${ICON_NAMES.length})`}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.xl }}>
        {ICON_NAMES.map(name => (
          <View key={name} style={{ width: 72, alignItems: 'center', gap: spacing.sm }}>
            <AppIcon name={name} size={24} />
            <ThemedText variant="muted" size="xs" numberOfLines={1}>
              {name}
            </ThemedText>
          </View>
        ))}
      </View>
    </CatalogueCard>
  )
}
