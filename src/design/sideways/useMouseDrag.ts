import type { RefObject } from 'react'
import type { ScrollView } from '../kit/ScrollView'

/** In browsers a mouse can pull the row along. On the phone every pointer does. */
export function useMouseDrag(_row: RefObject<ScrollView | null>): void {}
