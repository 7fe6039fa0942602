import type { ComponentType } from 'react'
import type { PlayerSize } from '@/design'
import { MiniVariant } from './CompactCardRow'
import { FullWidthBottomVariant } from './FullWidthBottomVariant'
import { ClassicModeMiniVariant, ClassicModePausedVariant, TapModeMiniVariant } from './GamePlayers'
import { LargeVariant } from './LargeVariant'
import { MicroVariant } from './MicroVariant'

interface PlayerVariant {
  component: ComponentType
  sizes: readonly PlayerSize[]
  /** For the developers' catalogue. */
  description: string
}

/** What draws the persistent player. Of several for one size the first does. */
export const PLAYER_VARIANTS: Record<string, PlayerVariant> = {
  large: {
    component: LargeVariant,
    sizes: ['large'],
    description: 'Full controls with loopback, timeline, and all features',
  },
  mini: {
    component: MiniVariant,
    sizes: ['mini', 'default'],
    description: 'Compact player with essential controls',
  },
  micro: {
    component: MicroVariant,
    sizes: ['micro'],
    description: 'Minimal player with play/pause and track info',
  },
  classicModeMini: {
    component: ClassicModeMiniVariant,
    sizes: ['classicModeMini'],
    description: 'Game player matching mini style',
  },
  classicModePaused: {
    component: ClassicModePausedVariant,
    sizes: ['classicModePaused'],
    description: 'Game player paused state with bar seek controls',
  },
  tapModeMini: {
    component: TapModeMiniVariant,
    sizes: ['tapModeMini'],
    description: 'Mini player with "Beats Paused" overlay for Tap Mode screens',
  },
  fullWidthBottom: {
    component: FullWidthBottomVariant,
    sizes: ['fullWidthBottom'],
    description: 'Full-width bottom-anchored variant with dark background and HomeMenu-style internal layout',
  },
}

/** Adds a player. Under a known key it takes that one's place. */
export function registerVariant(key: string, variant: PlayerVariant) {
  PLAYER_VARIANTS[key] = variant
}

export const getVariantForSize = (size: PlayerSize): ComponentType =>
  Object.values(PLAYER_VARIANTS).find(({ sizes }) => sizes.includes(size))?.component ?? LargeVariant
