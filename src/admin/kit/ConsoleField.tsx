import type { Ref } from 'react'
import { StyleSheet, TextInput, type TextInputProps } from 'react-native'
import { consoleColors } from './colors'

interface ConsoleFieldProps extends Omit<TextInputProps, 'style' | 'placeholder'> {
  /** Stands in the empty field, and is its name for a screen reader. */
  label: string
  ref?: Ref<TextInput>
}

/** For names, addresses and keys, which no keyboard may improve. */
export const ConsoleField = ({ label, ...field }: ConsoleFieldProps) => (
  <TextInput
    autoCapitalize="none"
    autoCorrect={false}
    aria-label={label}
    placeholder={label}
    placeholderTextColor={consoleColors.faint}
    {...field}
    style={styles.field}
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
    fontSize: 16,
  },
})
