import type { ComponentPropsWithRef } from 'react'
import { ScrollView as NativeScrollView } from 'react-native'

/**
 * On a phone, too, a tap after typing does what it was meant for, where it otherwise only closes the keyboard, and
 * an area inside another one scrolls.
 */
export const ScrollView = (props: ComponentPropsWithRef<typeof NativeScrollView>) => (
  <NativeScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled {...props} />
)
export type ScrollView = NativeScrollView
