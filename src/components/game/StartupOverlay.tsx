/*
 * Two covers for the grid while no beat is heard, both with the same card. The first is there from
 * the start and fades when the sound begins. The second waits a little before it shows at all, and
 * goes when its parent takes it away.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { EventBus } from '@/core'
import { createMotion, Message, Moving, ThemedTextV2, useMs, useTheme } from '@/design'
import { clock } from '@/platform/clock'

const FADE_MS = 500
/**
 * Should the sound never be announced, the cover leaves after this time anyway.
 */
const LONGEST_MS = 5000
/** The next beat is usually there sooner, and a card would only flicker. */
const SLOW_MS = 300

/** Covers the grid until the beat starts. */
export function StartupOverlay() {
  const [motion] = useState(() => createMotion())
  const [isGone, setGone] = useState(false)

  useEffect(() => {
    // The result of the fade goes straight into setGone, so the cover is unmounted once that is
    // true.
    const leave = () => void motion.to({ opacity: 0 }, FADE_MS).then(setGone)
    // Whichever comes first starts the fade. The other stays armed until unmount and then merely
    // asks for an opacity of 0 again.
    const stops = [EventBus.once('AUDIO_PLAYING', leave), clock.after(LONGEST_MS, leave)]
    return () => {
      for (const stop of stops) stop()
    }
  }, [motion])

  if (isGone) return null
  return (
    <Moving by={motion} style={styles.cover}>
      <Card>Starting game…</Card>
    </Moving>
  )
}

/** Covers the grid between two beats of an endless game. */
export function NextBeatOverlay() {
  const [isSlow, setSlow] = useState(false)
  // The effect returns what cancels the timer, so a beat that arrives within the pause never shows
  // the card.
  useEffect(() => clock.after(SLOW_MS, () => setSlow(true)), [])
  return (
    isSlow && (
      <View style={styles.cover}>
        <Card>Loading the next beat…</Card>
      </View>
    )
  )
}

function Card({ children }: { children: string }) {
  const ms = useMs()
  const { colors } = useTheme()
  return (
    <Message style={[styles.card, { minWidth: ms(180) }]} role="status">
      <ActivityIndicator size="large" color={colors.brand.cta} aria-label="Loading" />
      <ThemedTextV2 font="display" size="md">
        {children}
      </ThemedTextV2>
    </Message>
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
