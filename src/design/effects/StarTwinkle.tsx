import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Moving } from '../motion'
import { useTheme } from '../theme'
import { useFrameDimensions } from '../window'
import { randomBetween, useFlourish } from './useFlourish'
import { useFlourishColors } from './useFlourishColors'

const STARS = { color: 'rgba(255, 255, 255, 0.6)', count: 10, minSize: 2, maxSize: 5 }

/** Small dots that twinkle. */
export function StarTwinkle() {
  const { color, count, minSize, maxSize } = { ...STARS, ...useTheme().backgroundEffect.stars }
  const colors = useFlourishColors()
  return (
    <View style={styles.layer}>
      {Array.from({ length: count }, (_, index) => (
        <Star
          // biome-ignore lint/suspicious/noArrayIndexKey: a star is nothing but its number
          key={`${index} ${minSize} ${maxSize}`}
          color={colors?.star ?? color}
          minSize={minSize}
          maxSize={maxSize}
        />
      ))}
    </View>
  )
}

interface StarProps {
  color: string
  minSize: number
  maxSize: number
}

function Star({ color, minSize, maxSize }: StarProps) {
  const { width, height } = useFrameDimensions()
  const [{ x, y, size }] = useState(() => ({
    x: Math.random(),
    y: Math.random(),
    size: randomBetween(minSize, maxSize),
  }))
  const place = {
    left: 20 + x * (width - 40),
    top: 40 + y * (height - 140),
    width: size,
    height: size,
    borderRadius: size / 2,
  }
  const motion = useFlourish({
    start: { opacity: 0 },
    rest: { opacity: 0.5 },
    delayMs: randomBetween(0, 4000),
    cycle: async motion =>
      (await motion.to({ opacity: randomBetween(0.3, 0.8) }, randomBetween(1500, 4000))) &&
      (await motion.hold(randomBetween(500, 2000))) &&
      (await motion.to({ opacity: 0 }, randomBetween(1500, 4000))) &&
      motion.hold(randomBetween(1000, 5000)),
  })
  return <Moving by={motion} style={[styles.star, place, { backgroundColor: color }]} />
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  star: { position: 'absolute' },
})
