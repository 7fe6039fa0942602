import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { EventBus } from '@/core'
import { createMotion, Moving, ThemedTextV2, useMs, useTheme } from '@/design'
import { clock } from '@/platform/clock'

const FADE_MS = 500
const LONGEST_MS = 5000

/** Covers the grid until the beat starts. */
export function StartupOverlay() {
  const ms = useMs()
  const { colors } = useTheme()
  const [motion] = useState(() => createMotion())
  const [isGone, setGone] = useState(false)

  useEffect(() => {
    const leave = () => void motion.to({ opacity: 0 }, FADE_MS).then(setGone)
    const stops = [EventBus.once('AUDIO_PLAYING', leave), clock.after(LONGEST_MS, leave)]
    return () => {
      for (const stop of stops) stop()
    }
  }, [motion])

  if (isGone) return null
  return (
    <Moving by={motion} style={styles.cover}>
      <View style={[styles.card, { minWidth: ms(180) }]} role="status">
        <ActivityIndicator size="large" color={colors.brand.cta} aria-label="Loading" />
        <ThemedTextV2 font="display" size="md">
          Starting game…
        </ThemedTextV2>
      </View>
    </Moving>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  card: {
    alignItems: 'center',
    gap: 14,
    padding: 24,
    borderRadius: 18,
    backgroundColor: 'rgba(15,8,40,0.88)',
  },
})
