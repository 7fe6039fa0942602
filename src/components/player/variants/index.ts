import type { ComponentType } from 'react'
import type { PlayerSize } from '../playerSize'
import { MiniVariant } from './CompactCardRow'
import { FullWidthBottomVariant } from './FullWidthBottomVariant'
import { ClassicModeMiniVariant, ClassicModePausedVariant, TapModeMiniVariant } from './GamePlayers'
import { LargeVariant } from './LargeVariant'
import { MicroVariant } from './MicroVariant'

/** What draws each size of the persistent player. */
const PLAYER_VARIANTS: Record<Exclude<PlayerSize, 'none'>, ComponentType> = {
  large: LargeVariant,
  mini: MiniVariant,
  default: MiniVariant,
  micro: MicroVariant,
  classicModeMini: ClassicModeMiniVariant,
  classicModePaused: ClassicModePausedVariant,
  tapModeMini: TapModeMiniVariant,
  fullWidthBottom: FullWidthBottomVariant,
}

export const getVariantForSize = (size: Exclude<PlayerSize, 'none'>) => PLAYER_VARIANTS[size]
