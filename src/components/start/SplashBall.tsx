import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Easing, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { createMotion, Moving, radialFill } from '@/design'

const BALL_SIZE = 50
const CROSSING_MS = 1777
const BOUNCE_HEIGHT = 84
/** How far outside the window the ball starts and ends. */
const OUTSIDE = 70

const rise = Easing.out(Easing.quad)
const fall = Easing.in(Easing.quad)

/** Each disc follows the ball's path a share of the crossing behind it. */
const TRAIL = [
  { behind: 0.145, opacity: 0.02, size: 12 },
  { behind: 0.12, opacity: 0.05, size: 18 },
  { behind: 0.095, opacity: 0.1, size: 24 },
  { behind: 0.07, opacity: 0.16, size: 30 },
  { behind: 0.045, opacity: 0.22, size: 38 },
  { behind: 0.02, opacity: 0.28, size: 44 },
]

interface FlyerProps {
  behind?: number
  size: number
  groundY: number
  style?: ViewStyle
  onImpact?: () => void
  onComplete?: () => void
  children?: ReactNode
}

/** Crosses the window in two equal arcs that meet on the ground. */
function Flyer({ behind = 0, size, groundY, style, onImpact, onComplete, children }: FlyerProps) {
  const { width } = useWindowDimensions()
  const [along] = useState(() => createMotion({ x: -OUTSIDE }))
  const [up] = useState(() => createMotion({ y: 0 }))
  const landed = useEffectEvent(() => onImpact?.())
  const left = useEffectEvent(() => onComplete?.())

  useEffect(() => {
    const bounce = async () => {
      const quarter = CROSSING_MS / 4
      return (await up.to({ y: -BOUNCE_HEIGHT }, quarter, rise)) && up.to({ y: 0 }, quarter, fall)
    }
    const fly = async () => {
      if (behind && !(await along.hold(behind * CROSSING_MS))) return
      void along.to({ x: width + OUTSIDE }, CROSSING_MS, Easing.linear)
      if (await bounce()) landed()
      else return
      if (await bounce()) left()
    }
    void fly()
    return () => {
      along.stop()
      up.stop()
    }
  }, [along, up, behind, width])

  return (
    <Moving by={along} style={{ position: 'absolute', left: -size / 2, top: groundY - size / 2 }}>
      <Moving by={up} style={[{ width: size, height: size, borderRadius: size / 2 }, style]}>
        {children}
      </Moving>
    </Moving>
  )
}

interface Props {
  /** The top of the logo, on which the ball bounces. */
  logoY: number
  onImpact?: () => void
  onComplete?: () => void
}

export function SplashBall({ logoY, onImpact, onComplete }: Props) {
  const groundY = logoY - BALL_SIZE
  return (
    <View style={styles.area}>
      {TRAIL.map(({ behind, opacity, size }) => (
        <Flyer
          key={behind}
          behind={behind}
          size={size}
          groundY={groundY}
          style={{ ...styles.ghost, opacity }}
        />
      ))}
      <Flyer
        size={BALL_SIZE}
        groundY={groundY}
        style={styles.ball}
        onImpact={onImpact}
        onComplete={onComplete}
      />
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
