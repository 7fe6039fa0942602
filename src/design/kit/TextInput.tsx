import type { ComponentPropsWithRef } from 'react'
import { TextInput as NativeTextInput, Platform, StyleSheet } from 'react-native'
import { MOST_ENLARGED } from '../type/typography'

/** What is typed fits its field, also where the phone enlarges texts and adds room of its own. */
export const TextInput = ({ style, ...field }: ComponentPropsWithRef<typeof NativeTextInput>) => (
  <NativeTextInput
    disableFullscreenUI // on a phone held sideways it would hide what is searched
    maxFontSizeMultiplier={MOST_ENLARGED}
    {...field}
    style={[styles.field, style, enlargesPage && { fontSize: Math.max(LEAST_SIZE, sizeOf(style)) }]}
  />
)
export type TextInput = NativeTextInput

/** Safari on iPhones enlarges the page for fields with smaller letters, and leaves it so. */
const LEAST_SIZE = 16
const enlargesPage = Platform.OS === 'web' && globalThis.CSS?.supports('-webkit-touch-callout', 'none')

const sizeOf = (style: ComponentPropsWithRef<typeof NativeTextInput>['style']) =>
  StyleSheet.flatten(style)?.fontSize ?? 0

const styles = StyleSheet.create({ field: { padding: 0 } })
