import { useEffect, useEffectEvent, useState } from 'react'
import { Easing, StyleSheet, View, type ViewStyle } from 'react-native'
import { createMotion, Moving, radialFill } from '@/design'
import { clock } from '@/platform/clock'

const BALL_SIZE = 50
const CROSSING_MS = 1777
const BOUNCE_HEIGHT = 84
/** How far outside the area the ball starts and ends. */
const OUTSIDE = 70

/** Two equal hops, begun a share of the crossing late. */
const hops = (behind: number) => (progress: number) => {
  const hop = (2 * Math.max(0, progress * (1 + behind) - behind)) % 1
  return 4 * hop * (1 - hop)
}

const disc = (behind: number, size: number, opacity: number) => ({
  behind,
  size,
  opacity,
  hops: hops(behind),
})

const BALL = disc(0, BALL_SIZE, 1)
/** Each disc follows the ball's path a share of the crossing behind it. */
const TRAIL = [
  disc(0.145, 12, 0.02),
  disc(0.12, 18, 0.05),
  disc(0.095, 24, 0.1),
  disc(0.07, 30, 0.16),
  disc(0.045, 38, 0.22),
  disc(0.02, 44, 0.28),
]

interface FlyerProps {
  disc: typeof BALL
  /** Of the area that it crosses. */
  width: number
  groundY: number
  style: ViewStyle
}

/** All discs set off in the same frame, so that the trail holds together on a busy device. */
function Flyer({ disc, width, groundY, style }: FlyerProps) {
  const { behind, size, opacity } = disc
  const [along] = useState(() => createMotion())
  const [up] = useState(() => createMotion())
  useEffect(() => {
    const distance = width + 2 * OUTSIDE
    const durationMs = CROSSING_MS * (1 + behind)
    along.set({ x: -OUTSIDE - behind * distance })
    void along.to({ x: width + OUTSIDE }, durationMs, Easing.linear)
    void up.to({ y: -BOUNCE_HEIGHT }, durationMs, disc.hops)
    return () => {
      along.stop()
      up.stop()
    }
  }, [along, up, behind, width, disc])

  return (
    <Moving by={along} style={{ position: 'absolute', left: -size / 2, top: groundY - size / 2 }}>
      <Moving by={up}>
        <View style={[{ width: size, height: size, borderRadius: size / 2, opacity }, style]} />
      </Moving>
    </Moving>
  )
}

interface Props {
  /** The top of the logo, on which the ball bounces. */
  logoY: number
  onImpact: () => void
  onComplete: () => void
}

export function SplashBall({ logoY, onImpact, onComplete }: Props) {
  const [width, setWidth] = useState(0)
  const hasSetOff = width > 0
  const landed = useEffectEvent(onImpact)
  const left = useEffectEvent(onComplete)
  useEffect(() => {
    if (!hasSetOff) return
    const stops = [clock.after(CROSSING_MS / 2, () => landed()), clock.after(CROSSING_MS, () => left())]
    return () => {
      for (const stop of stops) stop()
    }
  }, [hasSetOff])

  const path = { width, groundY: logoY - BALL_SIZE }
  return (
    <View
      style={styles.area}
      onLayout={({ nativeEvent }) => setWidth(known => known || nativeEvent.layout.width)}
    >
      {hasSetOff && (
        <>
          {TRAIL.map(ghost => (
            <Flyer key={ghost.behind} {...path} disc={ghost} style={styles.ghost} />
          ))}
          <Flyer {...path} disc={BALL} style={styles.ball} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, pointerEvents: 'none', overflow: 'hidden' },
  ghost: { backgroundColor: '#FFA500' },
  ball: {
    borderWidth: 1,
    borderColor: '#995200',
    backgroundColor: '#FFA500',
    ...radialFill('radial-gradient(circle at 38% 32%, #FFEE88 0%, #FFA500 58%, #CC6600 100%)'),
  },
})
