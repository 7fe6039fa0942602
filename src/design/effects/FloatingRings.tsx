import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Moving } from '../motion'
import { useTheme } from '../theme'
import { getFrameDimensions } from '../window'
import { randomBetween, useFlourish } from './useFlourish'
import { useFlourishColors } from './useFlourishColors'

/** Rings that drift across the screen. */
export function FloatingRings() {
  const { rings } = useTheme().backgroundEffect
  if (rings?.type !== 'floatingRings') return null
  return (
    <View style={styles.layer}>
      {Array.from({ length: rings.count || 3 }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a ring is nothing but its number
        <Ring key={index} index={index} {...rings} />
      ))}
    </View>
  )
}

interface RingProps {
  index: number
  color: string
  borderWidth: number
  minSize: number
  maxSize: number
  speed: number
}

const OFF_SCREEN = { x: -1000, y: -1000 }

function Ring({ index, color, borderWidth, minSize, maxSize, speed }: RingProps) {
  const colors = useFlourishColors()
  const [size] = useState(() => randomBetween(minSize, maxSize))
  const motion = useFlourish({
    start: OFF_SCREEN,
    rest: OFF_SCREEN,
    delayMs: index * randomBetween(500, 2000),
    cycle: motion => {
      const { from, to } = crossing(size)
      motion.set(from)
      return motion.to(to, speed * randomBetween(0.7, 1.3))
    },
  })
  const ring = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderWidth,
    borderColor: colors?.ring ?? color,
  }
  return <Moving by={motion} style={[styles.ring, ring]} />
}

/** From beyond one edge of the window to beyond the opposite one. */
function crossing(size: number) {
  const { width, height } = getFrameDimensions()
  const alongX = () => randomBetween(-size / 2, width + size / 2)
  const alongY = () => randomBetween(-size / 2, height + size / 2)
  const ways = [
    { from: { x: -size, y: alongY() }, to: { x: width + size, y: alongY() } },
    { from: { x: width, y: alongY() }, to: { x: -size, y: alongY() } },
    { from: { x: alongX(), y: -size }, to: { x: alongX(), y: height + size } },
    { from: { x: alongX(), y: height }, to: { x: alongX(), y: -size } },
  ] as const
  return ways[Math.floor(Math.random() * 4)] ?? ways[0]
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  ring: { position: 'absolute', top: 0, left: 0 },
})
