import { playerBottom, useMs, useResponsiveLayout, useSurroundings, useTheme } from '@/design'
import { useVisualizerLayout } from '@/game'

/** Its two lines of text, the steps and the gaps between them. */
const ABOVE_BEAT = 92
/** The steps and the button alone fill a narrow row. */
const TEXT_NEEDS = 560

/** How the panel of a paused game keeps clear of the words. */
export function usePausedPanel() {
  const ms = useMs()
  const { width, isLow } = useResponsiveLayout()
  const { spacing } = useTheme()
  const { bottomPadding } = useVisualizerLayout()
  const around = useSurroundings()
  const size = 'classicModePaused'
  const low = { ...around, isTight: true }
  const height = 2 * spacing.md + ABOVE_BEAT + ms(56)
  const fits = (surroundings: typeof around) =>
    bottomPadding + around.bottomInset - playerBottom(size, surroundings) >= height
  const isLowered = !fits(around)
  return {
    isRow: isLow || (isLowered && !fits(low)),
    hasText: width >= TEXT_NEEDS,
    bottom: playerBottom(size, isLowered ? low : around),
  }
}
