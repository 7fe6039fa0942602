/*
 * Edits the address of a file, with a button beside it for picking one. An address that contains
 * the file itself is shown as a short description and locked, with a second button to remove it.
 * Whether picking is possible is decided once, in `canPick`, which governs both the button and the
 * hint below.
 */
import { StyleSheet, View } from 'react-native'
import { Control, Input, spacing, ThemedText, useTheme } from '@/design'
import { asTyped, type FieldTextProps, fieldGap, useFieldInk } from './FieldText'
import { inlineFileText } from './inlineFile'

interface FieldUrlProps extends Omit<FieldTextProps, 'keyboardType'> {
  /** Lets the player choose a file in place of typing its address. */
  onPickRequest?: () => void
  /** What its button says. */
  pickWord?: string
  pickerDisabled?: boolean
  /** Says why nothing can be picked. */
  pickerDisabledHint?: string
}

export function FieldUrl({
  label,
  value,
  onChange,
  editable = true,
  placeholder,
  onPickRequest,
  pickWord = 'Pick',
  pickerDisabled = false,
  pickerDisabledHint,
}: FieldUrlProps) {
  // A webp data address with 4000 base64 characters after its comma holds about 3000 bytes and
  // shows as ‹webp, 3 KB›. The field is read-only then, because typing would report the edited
  // description in place of the address. Remove reports an empty text, after which an address can
  // be typed again.
  const inline = inlineFileText(value ?? '')
  // The hint appears whenever this is false, so also when the field is not editable or no
  // `onPickRequest` was given.
  const canPick = !pickerDisabled && onPickRequest !== undefined && editable
  return (
    <View style={fieldGap}>
      <View style={styles.row}>
        <Input
          {...asTyped}
          label={label}
          value={inline ?? value ?? ''}
          onChangeText={onChange}
          readOnly={!editable || !onChange || inline !== undefined}
          placeholder={placeholder}
          inputMode="url"
          inputStyle={useFieldInk(editable)}
          style={styles.address}
        />
        {inline !== undefined && (
          <PickButton
            word="Remove"
            label={`Remove ${label}`}
            disabled={!editable || !onChange}
            onPress={() => onChange?.('')}
          />
        )}
        <PickButton
          word={`📁 ${pickWord}`}
          label={`${pickWord} ${label}`}
          disabled={!canPick}
          onPress={onPickRequest}
        />
      </View>
      {!canPick && pickerDisabledHint ? (
        <ThemedText variant="muted" font="body" size="sm" style={styles.hint}>
          {pickerDisabledHint}
        </ThemedText>
      ) : null}
    </View>
  )
}

/**
 * `word` is what stands on the button; `label` adds the field's name, so that the buttons of
 * several fields can be told apart by a screen reader.
 */
interface PickButtonProps {
  word: string
  label: string
  disabled: boolean
  onPress?: () => void
}

function PickButton({ word, label, disabled, onPress }: PickButtonProps) {
  const { colors, components, opacity } = useTheme()
  return (
    <Control
      label={label}
      disabled={disabled}
      onPress={onPress}
      gap={{ left: spacing.md, right: 0 }}
      style={({ pressed }) => [
        styles.pick,
        { height: components.button.heights.md },
        disabled
          ? { backgroundColor: '#555555', opacity: opacity.disabled }
          : { backgroundColor: colors.brand.primary, opacity: pressed ? opacity.pressed : 1 },
      ]}
    >
      <ThemedText font="body" weight="semibold" size="md">
        {word}
      </ThemedText>
    </Control>
  )
}

/**
 * `flex-end` lines the buttons up with the bottom of the input, since its label takes up room
 * above.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.md },
  address: { flex: 1, width: 'auto' },
  pick: { justifyContent: 'center', paddingHorizontal: spacing.xl, borderRadius: 8 },
  hint: { marginTop: spacing.xs },
})
