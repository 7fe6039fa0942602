/*
 * Draws the word mark as a column of three tiles from one size entry, a scale factor and a pair of
 * colours. The two colours swap roles on the middle tile, so its letters take the shade that fills
 * its neighbours. Screen readers meet one image with one label, because the tiles themselves are
 * hidden from them.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useTheme } from '../theme'
import { useDesignTokens } from '../tokens'

/** Not fitted to the window: whoever shows the logo gives it a scale. */
const SIZES = {
  hero: { fontSize: 48, paddingVertical: 1, paddingHorizontal: 24, radius: 16 },
  lg: { fontSize: 36, paddingVertical: 1, paddingHorizontal: 20, radius: 14 },
  md: { fontSize: 24, paddingVertical: 1, paddingHorizontal: 16, radius: 12 },
  sm: { fontSize: 16, paddingVertical: 1, paddingHorizontal: 12, radius: 10 },
}

const TILES = [
  { word: 'LY', isHighlighted: false },
  { word: 'RI', isHighlighted: true },
  { word: 'VO', isHighlighted: false },
]

interface AppLogoProps {
  size?: keyof typeof SIZES
  scale?: number
  radiusScale?: number
  colorOverride?: { light: string; dark: string }
  style?: StyleProp<ViewStyle>
}

export function AppLogo({ size = 'hero', scale = 1, radiusScale = 1, colorOverride, style }: AppLogoProps) {
  const { colors, typography } = useTheme()
  const tokens = useDesignTokens()
  // A caller's pair wins. Otherwise the token set named 'v2' brings its own logo colours, and with
  // any other set they come from the theme.
  const { light, dark } = colorOverride ?? (tokens.name === 'v2' ? tokens.logo : colors.brand.logo)
  const { fontSize, paddingVertical, paddingHorizontal, radius } = SIZES[size] ?? SIZES.hero
  // Padding and corners follow the same scale as the letters, which keeps the proportions;
  // `radiusScale` then changes the corners alone. For 'lg' at scale 2 the letters are 72 and the
  // radius 28, or 14 with a `radiusScale` of 0.5.
  const tile = {
    paddingVertical: paddingVertical * scale,
    paddingHorizontal: paddingHorizontal * scale,
    borderRadius: radius * scale * radiusScale,
  }
  const text = { fontSize: fontSize * scale, fontFamily: typography.fontWeights.heading.semibold }

  return (
    <View accessible role="img" aria-label="Lyrivo" style={[styles.column, style]}>
      {TILES.map(({ word, isHighlighted }) => (
        <View key={word} aria-hidden style={[tile, { backgroundColor: isHighlighted ? dark : light }]}>
          <Text allowFontScaling={false} style={[styles.word, text, { color: isHighlighted ? light : dark }]}>
            {word}
          </Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ column: { alignItems: 'center' }, word: { textAlign: 'center' } })
