/*
 * Draws a ball and a trail of fading discs crossing the window. One animated value running from 0
 * to 1 drives them all: `follow` samples `ballCentre` into a table of positions, and each trailing
 * disc reads the same path a little late. The effect runs the value in two halves, so that
 * `onImpact` comes between them and `onComplete` after the second.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native'
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg'
import { BALL_SIZE, ballCentre } from './ballPath'

const CROSSING_DURATION_MS = 1777
/** Points of the path between which the ball moves in a straight line: too many to be seen. */
const STEPS = 120

/**
 * `behind` is a share of the crossing, so 0.02 is about 36 ms of 1777. It is also the React key
 * and must stay distinct.
 */
const TRAIL = [
  { behind: 0.02, opacity: 0.28, size: 44 },
  { behind: 0.045, opacity: 0.22, size: 38 },
  { behind: 0.07, opacity: 0.16, size: 30 },
  { behind: 0.095, opacity: 0.1, size: 24 },
  { behind: 0.12, opacity: 0.05, size: 18 },
  { behind: 0.145, opacity: 0.02, size: 12 },
]

interface Props {
  logoLayout: { y: number } | null
  onImpact?: () => void
  onComplete?: () => void
}

/** A ball crosses the window, bounces once on the logo and leaves. */
export function SplashBall({ logoLayout, onImpact, onComplete }: Props) {
  const { width: windowWidth } = useWindowDimensions()
  const [progress] = useState(() => new Animated.Value(0))
  // Without a layout the ball flies at height 0; a different `y` arriving later starts it again
  // from the left.
  const logoY = logoLayout?.y ?? 0
  // Effect events call the latest callbacks, yet a new function from the parent does not restart
  // the flight.
  const landed = useEffectEvent(() => onImpact?.())
  const left = useEffectEvent(() => onComplete?.())

  // biome-ignore lint/correctness/useExhaustiveDependencies: another logo position starts the ball anew
  useEffect(() => {
    // The easing must stay linear because the arcs are already in the sampled positions. The
    // native driver cannot animate `left` or `top`, hence the transforms in `follow`.
    const cross = (toValue: number) =>
      Animated.timing(progress, {
        toValue,
        duration: CROSSING_DURATION_MS / 2,
        easing: Easing.linear,
        useNativeDriver: true,
      })
    progress.setValue(0)
    cross(0.5).start(({ finished }) => {
      // Stopping the animation also ends up here, with `finished` false; then neither the second
      // half nor a callback follows.
      if (!finished) return
      landed()
      cross(1).start(result => result.finished && left())
    })
    return () => progress.stopAnimation()
  }, [progress, logoY])

  const follow = useMemo(() => {
    // 121 points from 0 to 1. The even number of steps puts point 60 exactly on 0.5, so the bounce
    // touches the logo instead of being cut off between two points.
    const inputRange = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS)
    return (behind: number, size: number) => {
      // Near the start `at - behind` is negative; `ballCentre` clamps it to 0, so a disc waits
      // outside the window until its turn.
      const centres = inputRange.map(at => ballCentre(at - behind, { windowWidth, logoY }))
      // Turns a centre into a top left corner: a disc of 44 centred on x 100 is moved to 78.
      const along = (axis: 'x' | 'y') =>
        progress.interpolate({ inputRange, outputRange: centres.map(centre => centre[axis] - size / 2) })
      return { transform: [{ translateX: along('x') }, { translateY: along('y') }] }
    }
  }, [progress, windowWidth, logoY])

  return (
    <View style={styles.area}>
      {TRAIL.map(({ behind, opacity, size }) => (
        <Animated.View
          key={behind}
          style={[styles.disc, { width: size, height: size, opacity }, follow(behind, size)]}
        />
      ))}
      <Animated.View style={[styles.ball, follow(0, BALL_SIZE)]}>
        <Svg width={BALL_SIZE} height={BALL_SIZE} viewBox="0 0 50 50">
          <Defs>
            <RadialGradient id="splashBallGrad" cx="38%" cy="32%" r="60%">
              <Stop offset="0%" stopColor="#FFEE88" />
              <Stop offset="35%" stopColor="#FFA500" />
              <Stop offset="100%" stopColor="#CC6600" />
            </RadialGradient>
          </Defs>
          <Circle cx={25} cy={25} r={24} fill="url(#splashBallGrad)" stroke="#995200" strokeWidth={1} />
        </Svg>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, pointerEvents: 'none', overflow: 'hidden' },
  ball: { position: 'absolute', left: 0, top: 0 },
  disc: { position: 'absolute', left: 0, top: 0, borderRadius: 999, backgroundColor: '#FFA500' },
})
