import { useMemo } from 'react'
import { useTheme } from '@/design'
import type { GameColors } from './colors'

/** The first design's colours for the grid: the same object as long as the theme is, or it is drawn anew. */
export function useGameColors(changes?: Partial<GameColors>): GameColors {
  const { colors } = useTheme()
  return useMemo(() => ({ ...colors.game, textMuted: colors.text.muted, ...changes }), [colors, changes])
}
