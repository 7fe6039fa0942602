/*
 * Shows the palette's colours as captioned swatches. Most groups go to Swatches as they come,
 * while rhyme and podium are first reduced to pairs of name and colour, the one shape it draws.
 */
import { View } from 'react-native'
import { type DesignTokens, radii, spacing, ThemedTextV2, useDesignTokens, V2Gradient } from '@/design'
import { Section } from './Section'

/**
 * The caption shares this width, so a name such as cardBorder may break before its B.
 */
const SWATCH = 72

/** Long names break between their words. */
const breakable = (name: string) => name.replace(/(?=[A-Z])/g, '\u200B')

/** The tokens of the palette in use, group by group. */
export function Colors() {
  const tokens = useDesignTokens()
  // What stays in groups must be flat records of colours, since each is passed on whole; a new
  // group of that kind appears by itself. brand and name are taken out and not shown. The podium
  // colours are picked by hand below, so a new one has to be added there.
  const { rhyme, podium, brand: _, name, ...groups } = tokens
  return (
    <Section title="Colours">
      {Object.entries(groups).map(([group, colors]) => (
        <Swatches key={group} title={group} colors={colors} />
      ))}
      <Swatches title="rhyme" colors={blocksOf(rhyme)} />
      <Swatches title="podium" colors={{ gold: podium.gold, silver: podium.silver, bronze: podium.bronze }} />
    </Section>
  )
}

/**
 * Each slot keeps its name and is left with its block colour alone.
 */
const blocksOf = (rhyme: DesignTokens['rhyme']) =>
  Object.fromEntries(Object.entries(rhyme).map(([slot, { block }]) => [slot, block]))

/**
 * The colour goes to V2Gradient as a CSS string, not into a backgroundColor. The border marks the
 * swatch's edge even where its colour is close to the background.
 */
function Swatches({ title, colors }: { title: string; colors: Record<string, string> }) {
  const { surface } = useDesignTokens()
  return (
    <View style={{ gap: spacing.md }}>
      <ThemedTextV2 weight="semibold">{title}</ThemedTextV2>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xl }}>
        {Object.entries(colors).map(([name, color]) => (
          <View key={name} style={{ width: SWATCH, gap: spacing.xs }}>
            <V2Gradient
              css={color}
              style={{
                height: 44,
                borderRadius: radii.cell,
                borderWidth: 1,
                borderColor: surface.cardBorder,
              }}
            />
            <ThemedTextV2 variant="secondary" size="caption">
              {breakable(name)}
            </ThemedTextV2>
          </View>
        ))}
      </View>
    </View>
  )
}
