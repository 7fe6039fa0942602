import type { ComponentPropsWithRef } from 'react'
import { type FocusEvent, TextInput as NativeTextInput, Platform, StyleSheet } from 'react-native'
import { clock } from '@/platform/clock'
import { MOST_ENLARGED } from '../type/typography'

type Props = ComponentPropsWithRef<typeof NativeTextInput>

/** What is typed fits its field, also where the phone enlarges texts and adds room of its own. */
export const TextInput = ({ style, selectTextOnFocus, ...field }: Props) => (
  <NativeTextInput
    disableFullscreenUI // on a phone held sideways it would hide what is searched
    maxFontSizeMultiplier={MOST_ENLARGED}
    {...field}
    {...(selectTextOnFocus && selecting(field))}
    style={[styles.field, style, enlargesPage && { fontSize: Math.max(LEAST_SIZE, sizeOf(style)) }]}
  />
)
export type TextInput = NativeTextInput

/** In browsers React Native selects a moment too late, and with the text what has been typed meanwhile. */
const selecting = ({ onFocus }: Props): Props =>
  Platform.OS === 'web'
    ? {
        onFocus(event: FocusEvent) {
          const field = event.target as unknown as HTMLInputElement
          field.select()
          // Once more after a click, which places the caret.
          const cancel = clock.after(0, () => document.activeElement === field && field.select())
          field.addEventListener('input', cancel, { once: true })
          onFocus?.(event)
        },
      }
    : { selectTextOnFocus: true }

/** Safari on iPhones enlarges the page for fields with smaller letters, and leaves it so. */
const LEAST_SIZE = 16
const enlargesPage = Platform.OS === 'web' && globalThis.CSS?.supports('-webkit-touch-callout', 'none')

const sizeOf = (style: Props['style']) => StyleSheet.flatten(style)?.fontSize ?? 0

const styles = StyleSheet.create({ field: { padding: 0 } })
