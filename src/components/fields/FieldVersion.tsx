/*
 * Edits a version number as text, which is checked and reported only when `useTypedText` hands it
 * over.
 */
import { plainDigits } from '@/core'
import { Input } from '@/design'
import { asTyped, type FieldTextProps, fieldGap, useFieldInk } from './FieldText'
import { useTypedText } from './useTypedText'

/**
 * Takes 2, 2.4, 2.4.0 and 2.4.0-beta.1, but not 2.4.0.1.
 */
const VERSION = /^\d+(\.\d+){0,2}(-[\w.]+)?$/

/** A version of the app, such as 2.4.0. */
export function FieldVersion({ label, value, onChange, editable = true, placeholder }: FieldTextProps) {
  const shown = value ?? ''
  const typed = useTypedText(shown, text => {
    const version = plainDigits(text).replace(/^v\.? ?/i, '')
    // An empty text skips the check, so a version can be cleared; the parent then gets an empty
    // string, not `undefined`.
    if (version && !VERSION.test(version)) return { problem: 'Not a version. Write it like 2.4.0.' }
    if (version !== shown) onChange?.(version)
    return version
  })
  return (
    <Input
      {...typed}
      {...asTyped}
      label={label}
      placeholder={placeholder}
      readOnly={!editable || !onChange}
      inputStyle={useFieldInk(editable)}
      style={fieldGap}
    />
  )
}
