import { StyleSheet, View } from 'react-native'
import { Moving } from '../motion'
import { useTheme } from '../theme'
import { getFrameDimensions, useFrameDimensions } from '../window'
import { useFlourish } from './useFlourish'
import { useFlourishColors } from './useFlourishColors'

const BEAM = {
  color: 'rgba(255, 255, 255, 0.024)',
  width: 60,
  duration: 18_000,
  pause: 8000,
  initialDelay: 3000,
}
const OVERSHOOT = 200

/** A diagonal beam of light that sweeps from left to right. */
export function LightSweep() {
  const { color, width, duration, pause, initialDelay } = {
    ...BEAM,
    ...useTheme().backgroundEffect.lightSweep,
  }
  const colors = useFlourishColors()
  const { height } = useFrameDimensions()
  const motion = useFlourish({
    start: { x: -OVERSHOOT },
    rest: { x: -OVERSHOOT },
    delayMs: initialDelay,
    cycle: async motion => {
      motion.set({ x: -OVERSHOOT })
      return (await motion.to({ x: getFrameDimensions().width + OVERSHOOT }, duration)) && motion.hold(pause)
    },
  })
  return (
    <View style={styles.layer}>
      <Moving by={motion} style={{ width, height: 1.5 * height, top: -0.25 * height }}>
        <View style={[styles.beam, { backgroundColor: colors?.sweep ?? color }]} />
      </Moving>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  beam: { flex: 1, borderRadius: 30, transform: [{ rotate: '15deg' }] },
})
