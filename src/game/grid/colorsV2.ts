/*
 * Turns the design tokens into the colours of the second grid design. buildV2GridColors runs once
 * per set of tokens, and a list such as its rhymeOrder then goes through buildGroupRhymeMapV2,
 * which leaves the pairing of groups and colours to byGroup.
 */
import type { DesignTokens } from '@/design'
import { byGroup } from './colors'

/** A raised cell: its top and the darker lip below it. */
export interface BlockColors {
  block: string
  shadow: string
}

export interface V2GridColors {
  /** In the order of the rhyme groups. */
  rhymeOrder: readonly BlockColors[]
  /** Words that rhyme with nothing. */
  cream: BlockColors
  empty: { background: string; border: string; insetShadow: string }
  flare: { start: string; end: string; shadow: string }
  barLabel: string
}

/**
 * Of an eight-digit colour only the first six digits are taken, so its alpha is lost.
 */
const parseGradientStops = (css: unknown) =>
  (typeof css === 'string' && css.match(/#[\da-f]{6}/gi)) || ([] as string[])

export function buildV2GridColors({ rhyme, grid, flare }: DesignTokens): V2GridColors {
  const stops = parseGradientStops(flare.gradient)
  // Both ends come from the gradient or neither does: a single colour found is dropped.
  const [start, end] = stops.length > 1 ? stops : []
  return {
    rhymeOrder: [rhyme.orange, rhyme.blue, rhyme.yellow, rhyme.green],
    cream: { block: grid.cellCreamBackground, shadow: grid.cellCreamShadow },
    empty: {
      background: grid.cellEmptyBackground,
      border: grid.cellEmptyBorder,
      insetShadow: grid.cellEmptyInsetShadow,
    },
    flare: { start: start ?? '#EC6BC4', end: end ?? '#D070D8', shadow: flare.shadow },
    barLabel: grid.barLabel,
  }
}

export const buildGroupRhymeMapV2 = (rhymeOrder: readonly BlockColors[] = []) => byGroup(rhymeOrder)
