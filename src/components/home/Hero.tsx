import { Image, StyleSheet, View } from 'react-native'
import { AppLogo, ThemedTextV2, useMs, useResponsiveLayout } from '@/design'

/** Larger only where the window is large both ways. */
const heroScale = (width: number, height: number) =>
  Math.min(2.5, Math.max(1, width / 800), Math.max(1, height / 800))
/** Height of logo and line at scale 1. */
const LOGO_AND_LINE = 178
const LINE_GAP = 16
/** What is still too high then scrolls. */
const SMALLEST = 0.5

/** Ball, logo and what the app is for, as large as the room allows. */
export function Hero({ room }: { room: number }) {
  const ms = useMs()
  const { width, height, breakpoint } = useResponsiveLayout()
  const paddingTop = Math.round(height * (breakpoint === 'desktop' ? 0.06 : 0.02))
  const around = paddingTop + LINE_GAP + ms(40)
  const drawn = ms(63) + LOGO_AND_LINE
  const tight = Math.max(SMALLEST, Math.min(1, room / (drawn + around)))
  const scale = tight < 1 ? tight : Math.min(heroScale(width, height), (room - around) / drawn)
  const ball = 0.7 * scale
  const text = 1.1 * ball
  return (
    <View style={[styles.hero, { paddingTop: tight * paddingTop, paddingBottom: tight * ms(40) }]}>
      <Image
        source={require('../../../assets/images/logo-ball.png')}
        style={{ width: ms(120) * ball, height: ms(90) * ball, transform: [{ translateX: ms(-28) * ball }] }}
        resizeMode="contain"
        alt=""
      />
      <View role="heading" aria-level={1}>
        <AppLogo size="hero" scale={1.15 * text} />
      </View>
      <ThemedTextV2
        variant="secondary"
        font="display"
        weight="medium"
        style={[styles.line, { marginTop: tight * LINE_GAP, fontSize: Math.max(SMALLEST_TEXT, 20 * text) }]}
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
