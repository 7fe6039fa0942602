import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { AppIcon, CardSurfaceV2, Control, ThemedTextV2, useDesignTokens } from '@/design'

/** Plays the last bars again and again. */
export function LoopbackControl() {
  const { cta, rhyme, text } = useDesignTokens()
  const bars = usePlayback(state => state.loopbackValue)
  const isOn = usePlayback(state => state.loopbackEnabled)
  const hasJumped = usePlayback(state => state.loopbackTriggered)
  const canStart = usePlayback(state => state.canActivateLoopback)
  return (
    <CardSurfaceV2 style={styles.card}>
      <View style={styles.row}>
        <Control label="Shorter loopback" onPress={playbackActions.cycleLoopbackValueLeft}>
          <AppIcon name="chevronRight" size={24} color={text.secondary} style={styles.left} />
        </Control>
        <Control
          aria-pressed={isOn}
          disabled={!canStart && !isOn}
          onPress={playbackActions.toggleLoopback}
          style={[styles.value, !canStart && !isOn && styles.resting]}
        >
          <ThemedTextV2
            font="display"
            weight="semibold"
            size="lg"
            style={(hasJumped || isOn) && { color: hasJumped ? rhyme.green.block : cta.accentBright }}
          >
            {bars === 1 ? '1 Bar' : `${bars} Bars`}
          </ThemedTextV2>
        </Control>
        <Control label="Longer loopback" onPress={playbackActions.cycleLoopbackValueRight}>
          <AppIcon name="chevronRight" size={24} color={text.secondary} />
        </Control>
      </View>
      <ThemedTextV2 variant="secondary" size="caption">
        loopback
      </ThemedTextV2>
    </CardSurfaceV2>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', maxWidth: 208 },
  left: { transform: [{ rotate: '180deg' }] },
  value: { flex: 1, alignItems: 'center' },
  resting: { opacity: 0.5 },
})
