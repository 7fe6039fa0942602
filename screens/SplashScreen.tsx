/*
 * Covers the app's start, moving through the phases loading, revealing, ready and exiting. When
 * useAppStart delivers a code, newcomers are sent to onboarding; the others see a ball whose
 * impact lights the logo and whose end invites a tap. With reduced motion the ball is left out,
 * and lightUp and invite are called directly. The tap then replaces this screen with the home
 * menu.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, Easing, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppStart, firstPage, isNewcomer, SplashBall, useAppStart } from '@/components/start'
import {
  AppLogo,
  Control,
  createMotion,
  LoadAgain,
  Message,
  Moving,
  Ornament,
  type ScreenProps,
  ThemedText,
  useEffectsOnFocus,
  useMs,
  usePlayerSize,
  useReducedMotion,
} from '@/design'

type Phase = 'loading' | 'revealing' | 'ready' | 'exiting'

/**
 * Colours for the dark copy of the logo, which stays in place while the lit copy fades in exactly
 * over it.
 */
const UNLIT = { light: '#333333', dark: '#1A1A1A' }
const REVEAL_MS = 600
/** Between the logo and the line below it, at least. */
const HINT_GAP = 24
const LOGO_HEIGHT = 180
/** The gap, the line and the strip of the system's buttons, twice: the logo stands in the middle. */
const BESIDES_LOGO = 2 * (HINT_GAP + 26 + 20)
const easeOut = Easing.out(Easing.ease)

/** Tells how the start goes, then lights the logo and waits for a tap. */
export function SplashScreen({ navigation }: ScreenProps<'Splash'>) {
  const ms = useMs()
  usePlayerSize('none')
  const { height } = useWindowDimensions()
  // The parts besides the logo take 2 * (24 + 26 + 20) = 140. A window 240 high leaves 100 of the
  // 180 wanted, a scale of about 0.56; from 320 on the logo keeps its full size.
  const scale = Math.min(1, (height - BESIDES_LOGO) / LOGO_HEIGHT)
  const isCalm = useReducedMotion()
  const [phase, setPhase] = useState<Phase>('loading')
  // Null until the logo has been measured. A measurement with height 0 keeps the earlier value.
  // The ball needs the top edge, so it is not shown before there is one.
  const [logoArea, setLogoArea] = useState<{ top: number; bottom: number } | null>(null)
  const [isLit, setLit] = useState(false)
  useEffectsOnFocus(isLit)
  // The initialiser function runs only on the first render, so each motion stays the same object
  // and a later render cannot restart it.
  const [veil] = useState(() => createMotion({ opacity: 1 }))
  const [light] = useState(() => createMotion({ opacity: 0 }))
  const [ball] = useState(() => createMotion({ opacity: 0 }))
  const [hint] = useState(() => createMotion({ opacity: 0 }))
  const logo = useRef<View>(null)
  const stage = useRef<View>(null)

  useEffect(firstPage.drawn, [])

  // The black veil fades out while the lit logo fades in, over the same time and curve. Called by
  // the ball's impact or straight from goOn.
  const lightUp = () => {
    void veil.to({ opacity: 0 }, REVEAL_MS, easeOut)
    void light.to({ opacity: 1 }, REVEAL_MS, easeOut)
    setLit(true)
  }
  const invite = () => setPhase('ready')
  // Effects run after the commit, so the stage is no longer disabled when it is given the focus.
  useEffect(() => {
    if (phase !== 'ready') return
    stage.current?.focus() // any key press goes on, too
    for (const part of [ball, hint]) void part.to({ opacity: 1 }, REVEAL_MS)
  }, [phase, ball, hint])
  const { status, failure, code } = useAppStart()
  // Any code other than null counts as started.
  const isStarted = code !== null
  // An effect event sees the current navigation and motion setting without being a dependency. If
  // they were dependencies, a change of that setting after the start would run this step again.
  const goOn = useEffectEvent(() => {
    if (isNewcomer()) return navigation.replace('Onboarding')
    if (!isCalm) return setPhase('revealing')
    lightUp()
    invite()
  })
  useEffect(() => {
    if (isStarted) goOn()
  }, [isStarted])
  // Once the phase is 'exiting', further taps end at the guard and the page turns invisible. The
  // replacement waits for the next animation frame, so that the hiding can be rendered first.
  const enter = () => {
    if (phase !== 'ready') return
    setPhase('exiting')
    requestAnimationFrame(() => navigation.replace('HomeMenu'))
  }

  // The status line stands at about 65% of the height, but never closer than HINT_GAP to the
  // measured logo. At height 800 that is 516: a logo ending at 480 leaves it there, one ending at
  // 500 pushes it to 524. A failure hides the loading line and is passed to LoadAgain, with
  // AppStart.restart as its handler.
  return (
    <View style={[styles.fill, phase === 'exiting' && styles.gone]}>
      <Moving by={veil} style={styles.veil} />
      <Control
        ref={stage}
        style={styles.stage}
        disabled={phase !== 'ready'}
        onPress={enter}
        label={phase === 'ready' ? 'Tap anywhere to continue' : 'Lyrivo is starting'}
      >
        <View
          ref={logo}
          onLayout={() =>
            logo.current?.measureInWindow((_, top, __, height) =>
              setLogoArea(known => (height > 0 ? { top, bottom: top + height } : known)),
            )
          }
        >
          <Moving by={ball} style={[styles.ball, { top: -scale * ms(82), left: -scale * ms(28) }]}>
            <Ornament
              source={require('../assets/images/logo-ball.png')}
              style={{ width: scale * ms(120), height: scale * ms(90) }}
            />
          </Moving>
          <AppLogo size="hero" scale={scale} colorOverride={UNLIT} />
          <Moving by={light} style={StyleSheet.absoluteFill}>
            <AppLogo size="hero" scale={scale} />
          </Moving>
        </View>
      </Control>
      <Message
        style={[styles.status, { top: Math.max(height * 0.65 - 4, (logoArea?.bottom ?? 0) + HINT_GAP) }]}
        role="status"
      >
        {phase === 'loading' && !failure && (
          <View style={styles.line}>
            <ActivityIndicator size="small" color="rgba(255,255,255,0.5)" aria-label="Loading" />
            <ThemedText font="body" size="md" style={styles.statusText}>
              {status}
            </ThemedText>
          </View>
        )}
        {phase === 'ready' && (
          <Moving by={hint}>
            <ThemedText variant="muted" font="body" size="lg">
              Tap anywhere to continue
            </ThemedText>
          </Moving>
        )}
      </Message>
      {phase === 'loading' && (
        <View style={styles.trouble}>
          <LoadAgain failure={failure && `Lyrivo could not start: ${failure}`} onDevice={AppStart.restart} />
        </View>
      )}
      {phase === 'revealing' && logoArea && (
        <SplashBall logoY={logoArea.top} onImpact={lightUp} onComplete={invite} />
      )}
    </View>
  )
}

/**
 * The status line covers part of the stage, so it lets presses through to it. The trouble box does
 * so only around its children, which still take presses themselves.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  gone: { opacity: 0 },
  // Wider than the screen, which keeps clear of the window's sides.
  veil: { position: 'absolute', top: 0, bottom: 0, left: -200, right: -200, backgroundColor: '#000000' },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', outlineWidth: 0 },
  ball: { position: 'absolute' },
  status: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  statusText: { color: 'rgba(255,255,255,0.5)' },
  trouble: { position: 'absolute', left: 0, right: 0, bottom: 64, pointerEvents: 'box-none' },
})
