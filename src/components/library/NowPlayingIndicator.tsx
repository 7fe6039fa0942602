/*
 * Draws three bars that stretch up and down at different speeds, each driven by its own motion.
 * With reduced motion they stand still.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { createMotion, Moving, repeat, useReducedMotion, useTheme } from '@/design'

const LOW = 0.3
/** The bars never swing together for long. */
const SWINGS_MS = [380, 450, 520]

/** Three dancing bars beside the beat that plays. */
export function NowPlayingIndicator({ size = 28, color }: { size?: number; color?: string }) {
  const { colors } = useTheme()
  // All measures follow from the size, with a floor of 2 for width and gap. Size 28 gives bars 3
  // wide and 17 high with a margin of 1 on each side; size 32 gives 4, 19 and 1.5.
  const bar = {
    width: Math.max(2, Math.round(0.12 * size)),
    height: Math.round(0.6 * size),
    margin: Math.max(2, Math.round(0.08 * size)) / 2,
    color: color ?? colors.brand.primary,
  }
  return (
    <View style={[styles.square, { width: size, height: size }]}>
      {SWINGS_MS.map(swingMs => (
        <Bar key={swingMs} swingMs={swingMs} {...bar} />
      ))}
    </View>
  )
}

interface BarProps {
  swingMs: number
  width: number
  height: number
  margin: number
  color: string
}

function Bar({ swingMs, width, height, margin, color }: BarProps) {
  const [motion] = useState(() => createMotion({ stretch: LOW }))
  const isStill = useReducedMotion()
  // One round rises to full height and then falls back to LOW; the fall is skipped if the rise
  // resolves to something falsy. The cleanup stops the motion on unmount and before the effect
  // runs anew.
  useEffect(() => {
    if (isStill) return motion.set({ stretch: 0.7 })
    void repeat(
      async () => (await motion.to({ stretch: 1 }, swingMs)) && motion.to({ stretch: LOW }, swingMs),
    )
    return () => motion.stop()
  }, [motion, swingMs, isStill])
  return (
    <Moving
      by={motion}
      style={{ width, height, marginHorizontal: margin, borderRadius: width / 2, backgroundColor: color }}
    />
  )
}

const styles = StyleSheet.create({
  square: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
})
