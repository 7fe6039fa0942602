/*
 * Analyses the sound behind the form's URL and shows the tempo and first beat it finds as a
 * proposal. Detection holds the result in its own state, where ÷2 and 2× can change it; the form
 * is written only by the two apply buttons, each with one field. The decoded samples are kept
 * after the first run, so that a later run works from them instead of the address. A new address
 * starts all of this afresh.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatMs } from '@/components/fields'
import { within } from '@/core'
import { Control, spacing, ThemedText, useStore, useTheme } from '@/design'
import type { Samples } from '@/platform/samples'
import { MAX_BPM } from '../BeatFields'
import { soundAddress } from '../beatForm'
import type { BeatForm } from '../useBeatForm'
import { detectBpm, guessTempo, type Tempo } from './detectBpm'
import { StudioButton, studioRow } from './StudioButton'

/**
 * Rounds first and limits second, so the form gets a whole number from 1 to MAX_BPM. A detected
 * 82.5 becomes 83, which is why the apply button can name another figure than the line above it.
 */
const clampBpm = (bpm: number) => within(Math.round(bpm), 1, MAX_BPM)

/** Finds tempo and first beat in the sound itself, and offers them to the form. */
export function DetectionPanel({ editor }: { editor: BeatForm }) {
  const address = useStore(editor, ({ draft }) => soundAddress(draft.url))
  // The key remounts Detection when the address changes. Without it the samples, tempo and ticks
  // of the previous sound would stay and be offered for the new one.
  return address ? <Detection key={address} address={address} editor={editor} /> : null
}

function Detection({ address, editor }: { address: string; editor: BeatForm }) {
  const { border } = useTheme().colors
  const [isBusy, setBusy] = useState(false)
  const [hasFailed, setFailed] = useState(false)
  // Belongs to this address alone. It is filled by the first successful run and then decides which
  // of the two analyses detect() calls.
  const [samples, setSamples] = useState<Samples | null>(null)
  const [tempo, setTempo] = useState<Tempo | null>(null)
  const [applied, setApplied] = useState({ bpm: false, drop: false })

  // Clears the old result and its ticks before waiting, so nothing outdated can be applied during
  // the analysis. The finally block frees the button even when the analysis throws.
  async function detect() {
    setBusy(true)
    setFailed(false)
    setTempo(null)
    setApplied({ bpm: false, drop: false })
    try {
      const found = samples ? await guessTempo(samples) : await detectBpm(address)
      // Only detectBpm attaches pcm. A repeated guess from kept samples comes without it, and the
      // check then leaves the stored samples as they are.
      if (found?.pcm) setSamples(found.pcm.audioBuffer)
      setTempo(found)
      // A null result covers both a file that could not be read and a sound without a tempo, so
      // the two share one message.
      setFailed(!found)
    } finally {
      setBusy(false)
    }
  }

  // Makes the press handler for a factor. The result is rounded each time, so steps do not always
  // cancel out: 82.5 halved is 41.25, shown as 41, and doubling that gives 82. The first beat
  // stays as found. The BPM tick is taken back because the form still holds the earlier figure.
  const scale = (factor: number) => () => {
    setTempo(shown => shown && { ...shown, bpm: clampBpm(factor * shown.bpm) })
    setApplied(before => ({ ...before, bpm: false }))
  }

  return (
    <>
      <View style={studioRow}>
        <StudioButton
          label={isBusy ? 'Analyzing…' : '🎚  Auto-detect BPM'}
          disabled={isBusy}
          onPress={() => void detect()}
        />
      </View>
      {hasFailed && (
        <ThemedText role="alert" font="body" size="md">
          Couldn't analyze this file — set BPM manually.
        </ThemedText>
      )}
      {tempo && (
        <View style={[styles.result, { borderColor: border.primary }]}>
          <ThemedText role="status" font="body" weight="semibold" size="md">
            {`Detected ${tempo.bpm} BPM`}
            {tempo.offsetMs !== null && `  ·  first beat ${formatMs(tempo.offsetMs)}`}
          </ThemedText>
          <ThemedText variant="secondary" font="body" size="sm">
            Nothing changes until you apply. If the tempo looks doubled/halved, use ÷2 or 2×.
          </ThemedText>
          <View style={studioRow}>
            <ApplyButton
              label={applied.bpm ? 'BPM applied ✓' : `Apply BPM (${clampBpm(tempo.bpm)})`}
              done={applied.bpm}
              onPress={() => {
                // Clamped the same way as in the label, so the form receives exactly the number on
                // the button.
                editor.edit({ beatBpm: clampBpm(tempo.bpm) })
                setApplied({ ...applied, bpm: true })
              }}
            />
            <StudioButton isSmall label="÷2" disabled={false} onPress={scale(1 / 2)} />
            <StudioButton isSmall label="2×" disabled={false} onPress={scale(2)} />
          </View>
          <View style={studioRow}>
            {tempo.offsetMs !== null && (
              <ApplyButton
                label={applied.drop ? 'Beat Drop set ✓' : `Use as Beat Drop (${formatMs(tempo.offsetMs)})`}
                done={applied.drop}
                onPress={() => {
                  // Takes the first beat as the drop, in milliseconds and without rounding again.
                  // The button is there for a first beat at 0 too, since only null hides it.
                  editor.edit({ beatDropMs: tempo.offsetMs })
                  setApplied({ ...applied, drop: true })
                }}
              />
            )}
            <StudioButton isSmall label="Dismiss" disabled={false} onPress={() => setTempo(null)} />
          </View>
        </View>
      )}
    </>
  )
}

interface ApplyButtonProps {
  label: string
  /**
   * Changes the colours only. The button can still be pressed, which writes the proposal again,
   * for instance after the field was edited by hand.
   */
  done: boolean
  onPress: () => void
}

function ApplyButton({ label, done, onPress }: ApplyButtonProps) {
  const { border, status } = useTheme().colors
  return (
    <Control
      onPress={onPress}
      gap={{ x: spacing.sm, y: spacing.sm }}
      style={[
        styles.apply,
        done
          ? { borderColor: border.primary }
          : { borderColor: status.success, backgroundColor: status.success },
      ]}
    >
      <ThemedText
        variant="secondary"
        font="body"
        weight="semibold"
        size="sm"
        style={[styles.label, !done && styles.open]}
      >
        {label}
      </ThemedText>
    </Control>
  )
}

const styles = StyleSheet.create({
  result: { gap: spacing.lg, padding: spacing.lg, borderWidth: 1, borderRadius: 8 },
  apply: {
    flex: 2,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderRadius: 8,
  },
  label: { textAlign: 'center' },
  open: { color: '#000000' },
})
