import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { SplashBall } from '@/components/start'
import {
  AppLogo,
  Control,
  createMotion,
  type Motion,
  Moving,
  Ornament,
  spacing,
  useMs,
  useReducedMotion,
} from '@/design'
import { StepText } from './StepText'
import { TapStep } from './TapStep'

const UNLIT = { light: '#333333', dark: '#1A1A1A' }
const FADE_MS = 600

/** Their height together. */
const BALL_AND_LOGO = 300
/** The height that the texts and the way back take. */
const BESIDES_LOGO = 240

const hidden = () => createMotion({ opacity: 0 })
const fadeIn = (...parts: Motion[]) => {
  for (const part of parts) void part.to({ opacity: 1 }, FADE_MS)
}

/** The ball jumps on the logo and lights it. */
export function TutorialIntroStepV2({ onNext }: { onNext: () => void }) {
  const ms = useMs()
  const isCalm = useReducedMotion()
  const { height } = useWindowDimensions()
  const fit = Math.min(1, (height - BESIDES_LOGO) / ms(BALL_AND_LOGO))
  const logoScale = (fit * ms(BALL_AND_LOGO)) / BALL_AND_LOGO
  const [logoY, setLogoY] = useState<number | null>(null)
  const [light] = useState(hidden)
  const [welcome] = useState(hidden)
  const [tagline] = useState(hidden)
  const [ball] = useState(hidden)
  const [hint] = useState(hidden)

  const lightUp = () => fadeIn(light, welcome, tagline)
  const invite = () => fadeIn(ball, hint)
  useEffect(() => {
    if (isCalm) fadeIn(light, welcome, tagline, ball, hint)
  }, [isCalm, light, welcome, tagline, ball, hint])

  return (
    <TapStep onNext={onNext} style={styles.step}>
      <Moving by={welcome} style={styles.top}>
        <StepText role="heading" aria-level={1} weight="bold" size="xl">
          Welcome To
        </StepText>
      </Moving>
      <Moving by={ball}>
        <Ornament
          source={require('../../../../assets/images/logo-ball.png')}
          style={{ width: fit * ms(120), height: fit * ms(90), left: -fit * ms(28) }}
          resizeMode="contain"
        />
      </Moving>
      <View onLayout={({ nativeEvent }) => setLogoY(nativeEvent.layout.y)}>
        <AppLogo scale={logoScale} colorOverride={UNLIT} />
        <Moving by={light} aria-hidden style={StyleSheet.absoluteFill}>
          <AppLogo scale={logoScale} />
        </Moving>
      </View>
      <Moving by={tagline} style={styles.tagline}>
        <StepText size="md" variant="secondary">
          The best way to master freestyle rap!
        </StepText>
      </Moving>
      <Moving by={hint} style={styles.hint}>
        <Control onPress={onNext}>
          <StepText weight="medium" size="md" variant="tertiary">
            Tap anywhere to continue
          </StepText>
        </Control>
      </Moving>
      {!isCalm && logoY !== null && <SplashBall logoY={logoY} onImpact={lightUp} onComplete={invite} />}
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: spacing.screenEdge },
  // Between them the rest stands in the middle.
  top: { marginTop: 'auto' },
  tagline: { marginTop: 24, marginBottom: 'auto' },
  hint: { marginVertical: 16 },
})
