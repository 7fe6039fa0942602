/*
 * Provides the plain text fields, along with the spacing, keyboard settings and dimmed ink that
 * the more special fields reuse. Both fields show the parent's `value`, with null as an empty
 * text, and pass on what is typed without checking it.
 */
import type { TextInputProps } from 'react-native'
import { Input, spacing, useTheme } from '@/design'

/**
 * Taking the keys from `asTyped` lets a caller spread that object into `FieldText`, and keeps the
 * props in step with it.
 */
export interface FieldTextProps
  extends Pick<TextInputProps, 'keyboardType' | 'placeholder' | keyof typeof asTyped> {
  label: string
  value?: string | null
  /** Called with every letter. */
  onChange?: (text: string) => void
  editable?: boolean
}

export function FieldText({ value, onChange, editable = true, ...field }: FieldTextProps) {
  return (
    <Input
      {...field}
      value={value ?? ''}
      onChangeText={onChange}
      readOnly={!editable || !onChange}
      inputStyle={useFieldInk(editable)}
      style={fieldGap}
    />
  )
}

/**
 * Takes only these four props; a `placeholder` or keyboard setting passed here has no effect.
 */
export function FieldMultiline({ label, value, onChange, editable = true }: FieldTextProps) {
  return (
    <Input
      label={label}
      value={value ?? ''}
      onChangeText={onChange}
      readOnly={!editable}
      multiline
      numberOfLines={3}
      inputStyle={[{ minHeight: 70, textAlignVertical: 'top' }, useFieldInk(editable)]}
      style={fieldGap}
    />
  )
}

/** What cannot be changed is dimmed. */
export function useFieldInk(editable: boolean) {
  const { muted } = useTheme().colors.text
  return editable ? undefined : { color: muted }
}

/** Below every field. */
export const fieldGap = { marginBottom: spacing.xl }

/** For dates, numbers, ids and addresses, which no keyboard may improve. */
export const asTyped = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const
