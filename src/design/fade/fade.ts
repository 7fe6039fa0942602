import type { ComponentPropsWithRef } from 'react'
import type { ScrollView } from '../kit/ScrollView'

/** How far contents fade at an edge that cuts them off. */
export const FADE = 12

export type FadingScrollProps = ComponentPropsWithRef<typeof ScrollView>
