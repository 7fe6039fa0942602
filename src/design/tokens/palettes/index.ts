import { christmasPalette } from './christmas'
import { defaultPalette, type Palette } from './default'
import { halloweenPalette } from './halloween'

export { v1AsV2Palette } from './firstDesign'
export { christmasPalette, defaultPalette, halloweenPalette, type Palette }

/** The palettes a player can have, in the order of the palette chooser. */
export const palettes = {
  default: defaultPalette,
  christmas: christmasPalette,
  halloween: halloweenPalette,
} satisfies Record<string, Palette>

export type PaletteName = keyof typeof palettes
export const PALETTE_NAMES = Object.keys(palettes) as PaletteName[]
