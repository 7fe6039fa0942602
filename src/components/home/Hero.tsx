import { StyleSheet, View } from 'react-native'
import {
  AppLogo,
  type Ms,
  Ornament,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'

/** Larger only where the window is large both ways. */
const heroScale = (width: number, height: number) =>
  Math.min(2.5, Math.max(1, width / 800), Math.max(1, height / 800))
/** Each design's share of the scale for ball and logo, the size of its line, and how high all three are. */
const LOOKS = {
  v1: { ball: 1, logo: 1, line: 18, height: (ms: Ms) => ms(90) + 201 },
  v2: { ball: 0.7, logo: 0.8855, line: 15.4, height: (ms: Ms) => ms(63) + 178 },
}
const LINE_GAP = 16
/** What is still too high then scrolls. */
const SMALLEST = 0.5

/** Ball, logo and what the app is for, as large as the room allows. */
export function Hero({ room }: { room: number }) {
  const ms = useMs()
  const { width, height, breakpoint } = useResponsiveLayout()
  const paddingTop = Math.round(height * (breakpoint === 'desktop' ? 0.06 : 0.02))
  const around = paddingTop + LINE_GAP + ms(40)
  const look = LOOKS[useDesignTokens().name]
  const drawn = look.height(ms)
  const tight = Math.max(SMALLEST, Math.min(1, room / (drawn + around)))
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
          { marginTop: tight * LINE_GAP, fontSize: Math.max(SMALLEST_TEXT, look.line * scale) },
        ]}
      >
        Join the freestyle revolution!
      </ThemedTextV2>
    </View>
  )
}

const SMALLEST_TEXT = 11

const styles = StyleSheet.create({
  hero: { alignItems: 'center' },
  line: { textAlign: 'center' },
})
