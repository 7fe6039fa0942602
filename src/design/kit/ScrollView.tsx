import type { ComponentPropsWithRef } from 'react'
import { ScrollView as NativeScrollView } from 'react-native'

/** A tap after typing does what it was meant for. By itself a phone only closes the keyboard at the first one. */
export const ScrollView = (props: ComponentPropsWithRef<typeof NativeScrollView>) => (
  <NativeScrollView keyboardShouldPersistTaps="handled" {...props} />
)
export type ScrollView = NativeScrollView
