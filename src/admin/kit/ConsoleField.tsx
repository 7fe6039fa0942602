import type { Ref } from 'react'
import { StyleSheet, type TextInputProps } from 'react-native'
import { fontFace, keepsFocus, TextInput } from '@/design'
import { consoleColors } from './colors'

interface ConsoleFieldProps extends Omit<TextInputProps, 'style'> {
  /** Its name for a screen reader. It stands in the empty field, unless there is a placeholder. */
  label: string
  /** For codes that are read digit by digit. */
  fixedWidth?: boolean
  ref?: Ref<TextInput>
}

/** For names, addresses and keys, which no keyboard may improve. */
export const ConsoleField = ({ label, fixedWidth, ...field }: ConsoleFieldProps) => (
  <TextInput
    autoCapitalize="none"
    autoCorrect={false}
    aria-label={label}
    placeholder={label}
    placeholderTextColor={consoleColors.faint}
    {...(!field.multiline && keepsFocus)}
    {...field}
    style={[styles.field, fixedWidth && styles.fixedWidth, field.readOnly && styles.dimmed]}
  />
)

const styles = StyleSheet.create({
  field: {
    minHeight: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: consoleColors.line,
    borderRadius: 8,
    backgroundColor: consoleColors.page,
    color: consoleColors.text,
    fontFamily: fontFace('body'),
    fontSize: 16,
  },
  fixedWidth: { fontFamily: 'monospace' },
  dimmed: { color: consoleColors.faint },
})
