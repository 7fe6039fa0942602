/*
 * Two text fields for the lowest and highest tempo, kept as texts while the player types. The hook
 * holds the texts and, after a pause, checks them and stores the range; the stored range then
 * flows back into the texts. BpmFields draws what the hook returns and keeps no state.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { playbackActions } from '@/components/playback'
import { Input, ThemedText, textOnPurple, useTheme } from '@/design'
import type { SessionFilters } from '@/game'
import { clock } from '@/platform/clock'
import { bpmEntry } from '../filters/bpmRange'
import { checkBpm } from './checkBpm'

/** The player has stopped typing. */
const PAUSE_MS = 400

/**
 * An open end shows as an empty field.
 */
const textOf = (bound: number | null) => (bound === null ? '' : String(bound))

/** Two numbers that take effect once they have been typed, also when the sheet has been closed meanwhile. */
export function useBpmTexts({ min, max }: SessionFilters['bpmRange']) {
  const [minText, setMin] = useState(textOf(min))
  const [maxText, setMax] = useState(textOf(max))
  const [error, setError] = useState('')
  // Follows changes made elsewhere, so the fields do not keep a range that no longer applies.
  useEffect(() => {
    setMin(textOf(min))
    setMax(textOf(max))
  }, [min, max])
  // What clock.after returns is the effect's cleanup, so another key within the pause cancels the
  // earlier wait and just the last texts are checked.
  useEffect(
    () =>
      clock.after(PAUSE_MS, () => {
        const typed = checkBpm(minText, maxText)
        setError('error' in typed ? typed.error : '')
        // A faulty entry shows its error and leaves the stored range as it was.
        if (!('error' in typed)) playbackActions.setBpmRange(typed.min, typed.max)
      }),
    [minText, maxText],
  )
  return {
    minText,
    maxText,
    // Cut to what a tempo's field takes before it is stored, so "1200" becomes "120".
    setMin: (text: string) => setMin(bpmEntry(text)),
    setMax: (text: string) => setMax(bpmEntry(text)),
    error,
  }
}

export function BpmFields({ minText, maxText, setMin, setMax, error }: ReturnType<typeof useBpmTexts>) {
  const { spacing } = useTheme()
  const field = {
    inputMode: 'numeric',
    inputStyle: styles.centred,
    style: styles.field,
  } as const
  return (
    <View style={{ padding: spacing.lg, gap: spacing.md }}>
      <ThemedText font="body" weight="medium" size="lg">
        BPM Range
      </ThemedText>
      <View style={[styles.fields, { gap: spacing.md }]}>
        <Input {...field} label="MIN" placeholder="0" value={minText} onChangeText={setMin} />
        <ThemedText variant="muted" style={{ paddingBottom: spacing.md }}>
          —
        </ThemedText>
        <Input {...field} label="MAX" placeholder="999" value={maxText} onChangeText={setMax} />
      </View>
      {error ? (
        <ThemedText role="alert" font="body" size="sm" style={{ color: textOnPurple.error }}>
          {error}
        </ThemedText>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', alignItems: 'flex-end' },
  field: { flex: 1, width: 'auto' },
  centred: { textAlign: 'center' },
})
