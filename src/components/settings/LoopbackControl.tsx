/*
 * Shows the loopback as three controls in a row: shorter, on or off, and longer. The state lives
 * in the playback store and is changed through playbackActions, so a change made elsewhere shows
 * here too.
 */
import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { AppIcon, Control, radii, spacing, useDesignTokens } from '@/design'
import { Card } from './Card'
import { InfoText } from './InfoText'

/** Plays the last bars again and again. */
export function LoopbackControl() {
  const { cta, rhyme, text } = useDesignTokens()
  const bars = usePlayback(state => state.loopbackValue)
  const isOn = usePlayback(state => state.loopbackEnabled)
  const hasJumped = usePlayback(state => state.loopbackTriggered)
  // Limits switching on only. While the loopback is on, the middle control can be pressed even if
  // this is false, or there would be no way to switch it off here.
  const canStart = usePlayback(state => state.canActivateLoopback)
  // The jump wins over the switch: jumped is green, on but not yet jumped is the accent, and
  // neither is undefined. The text follows from it, as it takes the colour for filled grounds only
  // when there is a fill.
  const fill = hasJumped ? rhyme.green.block : isOn ? cta.accentBright : undefined
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Control label="Shorter loopback" onPress={playbackActions.cycleLoopbackValueLeft}>
          <AppIcon name="chevronRight" size={24} color={text.secondary} style={styles.left} />
        </Control>
        <Control
          aria-pressed={isOn}
          disabled={!canStart && !isOn}
          onPress={playbackActions.toggleLoopback}
          style={[styles.value, { backgroundColor: fill }, !canStart && !isOn && styles.resting]}
        >
          <InfoText look="signature" style={fill !== undefined && { color: cta.textOnAccent }}>
            {bars === 1 ? '1 Bar' : `${bars} Bars`}
          </InfoText>
        </Control>
        <Control label="Longer loopback" onPress={playbackActions.cycleLoopbackValueRight}>
          <AppIcon name="chevronRight" size={24} color={text.secondary} />
        </Control>
      </View>
      <InfoText look="quiet">loopback</InfoText>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.lg, width: '100%', maxWidth: 208 },
  left: { transform: [{ rotate: '180deg' }] },
  value: { flex: 1, alignItems: 'center', paddingVertical: spacing.sm, borderRadius: radii.cell },
  resting: { opacity: 0.5 },
})
