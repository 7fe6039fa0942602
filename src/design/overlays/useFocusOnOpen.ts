import { createContext, type RefObject, useContext, useEffect } from 'react'
import { clock } from '@/platform/clock'
import { focusField } from '../focus/focusField'
import type { TextInput } from '../kit/TextInput'

/** Whether the phone shows the overlay's window, which comes after its contents. Null where there is none. */
export const WindowIsOpen = createContext<boolean | null>(null)

/** Android opens no keyboard for a window that has just come. */
const KEYBOARD_MS = 100

/** The field takes the keyboard as soon as the overlay around it is there. */
export function useFocusOnOpen(field: RefObject<TextInput | null>) {
  const isOpen = useContext(WindowIsOpen)
  useEffect(() => {
    if (isOpen === null && field.current) return focusField(field.current)
    if (isOpen) return clock.after(KEYBOARD_MS, () => field.current?.focus())
  }, [isOpen, field])
}
