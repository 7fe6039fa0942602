import type { RefObject } from 'react'
import type { View } from 'react-native'
import type { ScrollView } from '../kit/ScrollView'

/** Keyboard and screen reader go on at the heading of what `area` shows. */
export type FocusHeading = (area: View | HTMLElement | null) => void

/**
 * Takes keyboard and screen reader along to a screen before it is seen: to its heading when it is new, and to
 * where they stood when the player comes back.
 */
export type UseScreenFocus = (area: RefObject<View | null>, isShown: boolean) => void

/** The same for what covers a part of a screen for a while: afterwards they go on where they stood before. */
export type UseFocusWhileOpen = (area: RefObject<View | ScrollView | null>) => void

/** The keyboard goes on at what is chosen in `group`. */
export type FocusChoice = (group: View | null) => void

/** Where a control goes and another comes in its place, the keyboard stays: both call this. One may go without leaving. */
export type UseInheritedFocus = (control: RefObject<View | null>, isShown?: boolean) => void

/**
 * The space bar presses the control, unless the keyboard stands on something that has a use for it. Enter does, too,
 * where there is nothing else to press.
 */
export type UseSpaceBar = (control: RefObject<View | null>, isOnly?: boolean) => void

/** Makes the choices of a group one stop of the Tab key, with the arrow keys between them. */
export type UseArrowKeys = (group: RefObject<View | null>, moveChooses: boolean) => void

/** While it `isCovered`, neither keyboard nor screen reader gets into `area`. */
export type UseCovered = (area: RefObject<View | null>, isCovered: boolean) => void

/** So many pixels at the lower end of the screens lie under something: whatever gets the focus is scrolled clear of it. */
export type UseFocusAbove = (height: number) => void

/** Whether somebody reads in `area` by keyboard or screen reader. A phone only tells that a screen reader is on. */
export type UseReaderInside = (area: RefObject<View | null>) => boolean
