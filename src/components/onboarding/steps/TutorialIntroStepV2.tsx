import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { AppLogo, Control, createMotion, Moving, ms, spacing, ThemedTextV2, useReducedMotion } from '@/design'
import { SplashBall } from '../../start'
import { TapStep } from './TapStep'

const UNLIT = { light: '#333333', dark: '#1A1A1A' }
const FADE_MS = 600

/** The ball jumps on the logo and lights it. */
export function TutorialIntroStepV2({ onNext }: { onNext: () => void }) {
  const isCalm = useReducedMotion()
  const [logoY, setLogoY] = useState<number | null>(null)
  const [light] = useState(() => createMotion({ opacity: 0 }))
  const [welcome] = useState(() => createMotion({ opacity: 0 }))
  const [tagline] = useState(() => createMotion({ opacity: 0 }))
  const [ball] = useState(() => createMotion({ opacity: 0 }))
  const [hint] = useState(() => createMotion({ opacity: 0 }))

  const [{ lightUp, invite }] = useState(() => ({
    lightUp() {
      for (const part of [light, welcome, tagline]) void part.to({ opacity: 1 }, FADE_MS)
    },
    invite() {
      for (const part of [ball, hint]) void part.to({ opacity: 1 }, FADE_MS)
    },
  }))
  useEffect(() => {
    if (!isCalm) return
    lightUp()
    invite()
  }, [isCalm, lightUp, invite])

  return (
    <TapStep onNext={onNext} style={styles.step}>
      <Moving by={welcome}>
        <ThemedTextV2 role="heading" aria-level={1} weight="bold" size="xl" style={styles.text}>
          Welcome To
        </ThemedTextV2>
      </Moving>
      <Moving by={ball}>
        <Image
          source={require('../../../../assets/images/logo-ball.png')}
          style={{ width: ms(120), height: ms(90), left: -ms(28) }}
          resizeMode="contain"
          alt=""
        />
      </Moving>
      <View onLayout={({ nativeEvent }) => setLogoY(known => known ?? nativeEvent.layout.y)}>
        <AppLogo colorOverride={UNLIT} />
        <Moving by={light} style={StyleSheet.absoluteFill}>
          <AppLogo />
        </Moving>
      </View>
      <Moving by={tagline} style={styles.tagline}>
        <ThemedTextV2 size="md" variant="secondary" style={styles.text}>
          The best way to master freestyle rap!
        </ThemedTextV2>
      </Moving>
      <Moving by={hint} style={styles.hint}>
        <Control onPress={onNext}>
          <ThemedTextV2 weight="medium" size="md" variant="tertiary" style={styles.text}>
            Tap anywhere to continue
          </ThemedTextV2>
        </Control>
      </Moving>
      {!isCalm && logoY !== null && <SplashBall logoY={logoY} onImpact={lightUp} onComplete={invite} />}
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: spacing.screenEdge },
  text: { textAlign: 'center' },
  tagline: { marginTop: 24 },
  hint: { position: 'absolute', bottom: 24 },
})
