import type { ComponentPropsWithRef } from 'react'
import { TextInput as NativeTextInput, StyleSheet } from 'react-native'
import { MOST_ENLARGED } from '../type/typography'

/** What is typed fits its field, also where the phone enlarges texts and adds room of its own. */
export const TextInput = ({ style, ...field }: ComponentPropsWithRef<typeof NativeTextInput>) => (
  <NativeTextInput maxFontSizeMultiplier={MOST_ENLARGED} {...field} style={[styles.field, style]} />
)
export type TextInput = NativeTextInput

const styles = StyleSheet.create({ field: { padding: 0 } })
