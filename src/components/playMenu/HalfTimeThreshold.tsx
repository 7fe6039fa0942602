import { type Ref, useRef } from 'react'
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

/** From which tempo on automatic half-time takes effect. */
export function HalfTimeThreshold() {
  const field = useRef<TextInput>(null)
  return (
    <SettingRow label="Half-Time Threshold" onPress={() => field.current?.focus()}>
      <HalfTimeField ref={field} />
    </SettingRow>
  )
}

interface FieldProps {
  disabled?: boolean
  onChange?: () => void
  ref?: Ref<TextInput>
}

/** Stands in a row that takes the presses around it. */
export function HalfTimeField({ disabled = false, onChange, ref }: FieldProps) {
  const threshold = usePreference('playback', 'autoHalfTimeThreshold')
  const { grid, surface, text } = useDesignTokens()
  const typed = useTypedText(String(threshold), entry => {
    const entered = Math.trunc(typedNumber(entry))
    if (!(entered >= 1 && entered <= HIGHEST)) return String(threshold)
    onChange?.()
    void playbackActions.setAutoHalfTimeThreshold(entered)
    return String(entered)
  })

  return (
    <>
      <TextInput
        {...typed}
        ref={ref}
        aria-label="Half-Time Threshold in BPM"
        inputMode="numeric"
        enterKeyHint="done"
        {...keepsFocus}
        readOnly={disabled}
        selectTextOnFocus
        style={[
          styles.field,
          { color: text.primary, backgroundColor: grid.cellEmptyBackground, borderColor: surface.cardBorder },
        ]}
      />
      <ThemedTextV2 variant="secondary" size="md">
        BPM
      </ThemedTextV2>
    </>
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
})
