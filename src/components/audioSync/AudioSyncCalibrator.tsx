/*
 * Lets the ball be moved against the sound by hand, by ear and eye. The stored 'lagAlignment'
 * preference is the one source of the value: slider, nudges and reset write it through store, and
 * usePreference brings it back to the slider and the readouts. The beat's state decides between
 * grid, loading and error, while the controls stay on screen throughout. Touches and writes also
 * wake the beat, so that there is a clap to judge by.
 */
import { StyleSheet, View } from 'react-native'
import { PreferencesManager } from '@/core'
import {
  Control,
  GemButton,
  GemText,
  LoadingState,
  PLAY_FLOW_MAX_WIDTH,
  rgbaOf,
  Slider,
  ThemedTextV2,
  useDesignTokens,
  usePreference,
  useResponsiveLayout,
} from '@/design'
import { clampAndSnap, formatLag, LAG_LIMIT_MS, LAG_STEP_MS } from './lag'
import { SyncGrid } from './SyncGrid'
import { useSyncBeat } from './useSyncBeat'

interface Props {
  doneLabel: string
  /**
   * Gets no value, as there is none left to hand over: each change went to the preferences when it
   * was made.
   */
  onDone: () => void
}

/** Shifts the ball against the sound until it lands on the beat that is heard. */
export function AudioSyncCalibrator({ doneLabel, onDone }: Props) {
  const { text } = useDesignTokens()
  const { isOnItsSide } = useResponsiveLayout()
  // A missing value counts as 0, so that the sums and the readout have a number to work with.
  const lag = usePreference('playback', 'lagAlignment') || 0
  const { state, retry, wake } = useSyncBeat()
  // The one way to change the lag, which limits and snaps it before saving. A nudge at 1000 asks
  // for 1050 and saves 1000 again, so the buttons need no check at the ends.
  const store = (lag: number) => {
    // A change made by keyboard or screen reader may come without a touch, and then the capture
    // handler below has not run.
    wake()
    // The write is not awaited; the controls show the new lag once usePreference reports it.
    void PreferencesManager.setPreference('playback', 'lagAlignment', clampAndSnap(lag))
  }
  return (
    <View
      style={isOnItsSide ? styles.sides : styles.column}
      onStartShouldSetResponderCapture={() => {
        // The capture phase reaches this view before the slider or button under the finger, so a
        // touch anywhere in here counts.
        wake()
        return false // the touch is meant for what it hits
      }}
    >
      {state === 'error' ? (
        <LoadingState
          state="error"
          message="The sync beat could not be loaded. Check your connection."
          action={{ label: 'Try again', onPress: retry }}
        />
      ) : (
        <View style={isOnItsSide ? styles.half : styles.full}>
          <View style={state === 'loading' && styles.hidden}>
            <SyncGrid />
          </View>
          {state === 'loading' && <LoadingState style={StyleSheet.absoluteFill} />}
        </View>
      )}
      <View style={[styles.controls, isOnItsSide && styles.half]}>
        <ThemedTextV2 variant="secondary" size="md" style={styles.advice}>
          Move the slider until the ball lands on 💥 when you hear the clap.
        </ThemedTextV2>
        <View style={styles.row}>
          <Nudge sign="−" label="slower" onPress={() => store(lag - LAG_STEP_MS)} />
          <View style={styles.slider}>
            <Slider
              label="Ball sync"
              value={lag}
              text={formatLag(lag)}
              min={-LAG_LIMIT_MS}
              max={LAG_LIMIT_MS}
              step={LAG_STEP_MS}
              origin={0}
              resetsTo={0}
              isGrabbed
              onChange={store}
            >
              <View style={[styles.zero, { backgroundColor: rgbaOf(text.primary, 0.5) }]} />
            </Slider>
          </View>
          <Nudge sign="+" label="faster" onPress={() => store(lag + LAG_STEP_MS)} />
        </View>
        <ThemedTextV2 font="display" weight="bold" size="hero" role="status">
          {formatLag(lag)}
        </ThemedTextV2>
        <GemButton glow={false} onPress={onDone} style={styles.button} gemStyle={styles.gem}>
          <GemText size="lg">{doneLabel}</GemText>
        </GemButton>
        <Control
          onPress={() => store(0)}
          style={[styles.button, styles.reset, { borderColor: rgbaOf(text.primary, 0.4) }]}
        >
          <ThemedTextV2 weight="semibold" size="md">
            Reset to default
          </ThemedTextV2>
        </Control>
      </View>
    </View>
  )
}

/**
 * The sign is only drawn; the direction lies in the caller's onPress. The label is used twice, as
 * the caption and within the Control's own label, such as "Ball slower".
 */
function Nudge({ sign, label, onPress }: { sign: string; label: string; onPress: () => void }) {
  const { text } = useDesignTokens()
  return (
    <Control label={`Ball ${label}`} onPress={onPress} gap={{ x: 12 }} style={styles.nudge}>
      <ThemedTextV2 font="display" weight="bold" size="xl" style={{ color: text.accent }}>
        {sign}
      </ThemedTextV2>
      <ThemedTextV2 variant="secondary" size="caption">
        {label}
      </ThemedTextV2>
    </Control>
  )
}

/**
 * The zero mark can sit at 50% because the range runs evenly to both sides of 0; its margin of -1
 * is half its width and centres it. With opacity 0 the grid keeps its room while loading, so the
 * loading state has an area to fill and nothing jumps when the beat is ready.
 */
const styles = StyleSheet.create({
  column: { gap: 12, width: '100%', maxWidth: PLAY_FLOW_MAX_WIDTH, alignSelf: 'center' },
  sides: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  full: { width: '100%' },
  half: { flex: 1 },
  hidden: { opacity: 0 },
  controls: { alignItems: 'center', gap: 12 },
  advice: { textAlign: 'center', paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', gap: 12 },
  slider: { flex: 1 },
  zero: { position: 'absolute', left: '50%', top: 17, width: 2, height: 14, marginLeft: -1, borderRadius: 1 },
  nudge: { alignItems: 'center', minWidth: 44 },
  button: { width: '100%', maxWidth: 220 },
  gem: { paddingVertical: 12 },
  reset: { borderWidth: 1, borderRadius: 999, paddingVertical: 10, alignItems: 'center' },
})
