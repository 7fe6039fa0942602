import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { useTypedText } from '@/components/fields'
import { playbackActions } from '@/components/playback'
import { typedNumber } from '@/core'
import {
  fontFace,
  fontSizes,
  keepsFocus,
  radii,
  TextInput,
  ThemedTextV2,
  useDesignTokens,
  usePreference,
} from '@/design'
import { SettingRow } from './SettingRow'

const HIGHEST = 500

interface Props {
  hint?: string
  disabled?: boolean
  onChange?: () => void
}

/** From which tempo on automatic half-time takes effect. */
export function HalfTimeThreshold({ hint, disabled = false, onChange }: Props) {
  const threshold = usePreference('playback', 'autoHalfTimeThreshold')
  const { grid, surface, text } = useDesignTokens()
  const field = useRef<TextInput>(null)
  const typed = useTypedText(String(threshold), entry => {
    const entered = Math.trunc(typedNumber(entry))
    if (!(entered >= 1 && entered <= HIGHEST)) return String(threshold)
    onChange?.()
    void playbackActions.setAutoHalfTimeThreshold(entered)
    return String(entered)
  })

  return (
    <SettingRow label="Half-Time Threshold" hint={hint} onPress={() => field.current?.focus()}>
      <TextInput
        {...typed}
        ref={field}
        aria-label="Half-Time Threshold in BPM"
        inputMode="numeric"
        enterKeyHint="done"
        {...keepsFocus}
        readOnly={disabled}
        selectTextOnFocus
        style={[
          styles.field,
          { color: text.primary, backgroundColor: grid.cellEmptyBackground, borderColor: surface.cardBorder },
          disabled && styles.resting,
        ]}
      />
      <ThemedTextV2 variant="secondary" size="md">
        BPM
      </ThemedTextV2>
    </SettingRow>
  )
}

const styles = StyleSheet.create({
  field: {
    width: 64,
    height: 40,
    borderWidth: 1,
    borderRadius: radii.cell,
    fontFamily: fontFace('display', 'semibold'),
    fontSize: fontSizes.md,
    textAlign: 'center',
  },
  resting: { opacity: 0.5 },
})
