/*
 * Stacks the cards for colours, type, spacing, boxes and icons. Colours and boxes have modules of
 * their own, and the rest is drawn here, straight from the theme and ICON_NAMES, so an added size,
 * weight, space or icon shows up without a change.
 */
import { View } from 'react-native'
import { AppIcon, ICON_NAMES, ThemedText, useTheme } from '@/design'
import { BoxTokens } from './BoxTokens'
import { ColorTokens } from './ColorTokens'
import { CatalogueCard, Muted } from './Section'

/** Every token of the first design's theme, drawn as what it is. */
export const Foundations = () => (
  <>
    <ColorTokens />
    <TypeSizes />
    <Faces />
    <SpacingTokens />
    <BoxTokens />
    <Icons />
  </>
)

/**
 * Each name is set in the size it stands for. Object.keys gives plain strings, so the cast
 * restores the key type that the size prop and the lookup need.
 */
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

/**
 * The theme maps each family to its weights, and each weight to the name of a font, which goes
 * straight into fontFamily. The size is lg throughout, so only the face differs from line to line.
 */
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

/**
 * A bar is as wide as its value: a space of 16 gives a bar of 16. The label column is fixed at 80
 * so that the bars start at one edge and can be compared.
 */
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

/**
 * A name too long for its 72 wide cell is cut to one line, which keeps the rows even.
 */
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
