/*
 * Draws the ball, the logo and the slogan, sized from one number: the room its parent grants. When
 * room is short everything shrinks together, spacing included; when there is plenty, the drawing
 * alone may grow.
 */
import { StyleSheet, View } from 'react-native'
import {
  AppLogo,
  Ornament,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
  useTheme,
} from '@/design'

/** Larger only where the window is large both ways. */
const heroScale = (width: number, height: number) =>
  Math.min(2.5, Math.max(1, width / 800), Math.max(1, height / 800))
/** Each design's share of the scale for ball and logo. */
const LOOKS = { v1: { ball: 1, logo: 1 }, v2: { ball: 0.7, logo: 0.8855 } }
const LOGO_HEIGHT = 180
const LINE_SIZE = 15.4
/** For its size. */
const LINE_HEIGHT = 1.21
const LINE_GAP = 16
/** What is still too high then scrolls. */
const SMALLEST = 0.5

/** Ball, logo and what the app is for, as large as the room allows. */
export function Hero({ room }: { room: number }) {
  const ms = useMs()
  const { width, height, breakpoint } = useResponsiveLayout()
  const paddingTop = Math.round(height * (breakpoint === 'desktop' ? 0.06 : 0.02))
  // Must add up the same padding and gap that the view below applies, or the fit is calculated
  // wrongly.
  const around = paddingTop + LINE_GAP + ms(40)
  const design = useDesignTokens().name
  const look = LOOKS[design]
  const firstLineSize = useTheme().typography.sizes.lg
  const lineSize = design === 'v1' ? firstLineSize : LINE_SIZE
  const drawn = look.ball * ms(90) + look.logo * LOGO_HEIGHT + LINE_HEIGHT * lineSize
  // With 350 drawn and 100 around, a room of 315 gives 315 / 450 = 0.7. The result stays between
  // 0.5 and 1, so the spacing never grows.
  const tight = Math.max(SMALLEST, Math.min(1, room / (drawn + around)))
  // In the same example a room of 800 leaves 700 for the drawing, which allows a scale of up to 2
  // if the window's own limit is not lower. Unlimited room leaves just the window's limit.
  const scale = tight < 1 ? tight : Math.min(heroScale(width, height), (room - around) / drawn)
  const ball = look.ball * scale
  return (
    <View style={[styles.hero, { paddingTop: tight * paddingTop, paddingBottom: tight * ms(40) }]}>
      <Ornament
        source={require('../../../assets/images/logo-ball.png')}
        style={{ width: ms(120) * ball, height: ms(90) * ball, transform: [{ translateX: ms(-28) * ball }] }}
        resizeMode="contain"
      />
      <View role="heading" aria-level={1}>
        <AppLogo size="hero" scale={look.logo * scale} />
      </View>
      <ThemedTextV2
        variant="secondary"
        font="display"
        weight="medium"
        style={[
          styles.line,
          { marginTop: tight * LINE_GAP, fontSize: Math.max(SMALLEST_TEXT, lineSize * scale) },
        ]}
      >
        Join the freestyle revolution!
      </ThemedTextV2>
    </View>
  )
}

/**
 * A 15.4 line at scale 0.5 would be 7.7, so it is drawn at 11 instead.
 */
const SMALLEST_TEXT = 11

const styles = StyleSheet.create({
  hero: { alignItems: 'center' },
  line: { textAlign: 'center' },
})
