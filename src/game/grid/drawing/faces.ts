import type { FontName } from '@/platform/fonts'

/** All that the grid is lettered in. They are loaded before it is drawn. */
export const FACES = [
  'Fredoka-SemiBold',
  'Nunito-SemiBold',
  'Nunito-Bold',
] as const satisfies readonly FontName[]

export type GridFace = (typeof FACES)[number]
