import { StyleSheet, View } from 'react-native'
import { radialFill } from '../gradient/radialFill'
import { Moving } from '../motion'
import { useTheme } from '../theme'
import { rgbaOf } from '../tokens'
import { useFrameDimensions } from '../window'
import { useFlourish } from './useFlourish'
import { useFlourishColors } from './useFlourishColors'

interface Spot {
  xRatio: number
  yRatio: number
  size: number
  color: string
}

const SPOTS: Spot[] = [
  { xRatio: 0.2, yRatio: 0.25, size: 300, color: 'rgba(139, 60, 255, 0.08)' },
  { xRatio: 0.8, yRatio: 0.5, size: 350, color: 'rgba(251, 191, 36, 0.05)' },
  { xRatio: 0.4, yRatio: 0.75, size: 280, color: 'rgba(139, 60, 255, 0.06)' },
]
const PULSE_MS = 4000
/** How far the light reaches beyond its spot. */
const SOFTNESS = 48

/** Not blurred: older phones cannot, and browsers would blur it anew in each frame. Its rim is at 70 %. */
const softDisc = (color: string) =>
  `radial-gradient(circle, ${color} 30%, ${halfOf(color)} 50%, ${rgbaOf(color, 0)} 70%)`
const halfOf = (color: string) => color.replace(/[\d.]+\)$/, opacity => `${Number.parseFloat(opacity) / 2})`)

/** Large soft spots that come and go. */
export function PulsingGlows() {
  const { glows = SPOTS } = useTheme().backgroundEffect
  const colors = useFlourishColors()
  return (
    <View style={styles.layer}>
      {glows.map((spot, index) => (
        <GlowSpot
          key={`${spot.xRatio} ${spot.yRatio}`}
          {...spot}
          color={colors?.glowColors[index % 3] ?? spot.color}
          delayMs={index * 2000}
        />
      ))}
    </View>
  )
}

function GlowSpot({ xRatio, yRatio, size, color, delayMs }: Spot & { delayMs: number }) {
  const { width, height } = useFrameDimensions()
  const motion = useFlourish({
    start: { opacity: 0 },
    rest: { opacity: 0.6 },
    delayMs,
    cycle: async motion => (await motion.to({ opacity: 1 }, PULSE_MS)) && motion.to({ opacity: 0 }, PULSE_MS),
  })
  const spot = { left: xRatio * width - size / 2, top: yRatio * height - size / 2, width: size, height: size }
  return (
    <Moving by={motion} style={[styles.spot, spot]}>
      <View style={[styles.light, radialFill(softDisc(color))]} />
    </Moving>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  spot: { position: 'absolute' },
  light: { position: 'absolute', inset: -SOFTNESS },
})
