import { ms, useResponsiveLayout } from '@/design'
import { useVisualizerLayout } from '@/game'
import { useSurroundings } from './PlayerStage'
import { playerBottom } from './playerSize'

/** Its two lines of text, the steps and the gaps between them, without the row of the beat. */
const ABOVE_BEAT = 108
/** The steps and the button alone fill a narrow row. */
const TEXT_NEEDS = 560

/** How the panel of a paused game keeps clear of the words. */
export function usePausedPanel() {
  const { width, isLow } = useResponsiveLayout()
  const { bottomPadding } = useVisualizerLayout()
  const around = useSurroundings()
  const size = 'classicModePaused'
  const low = { ...around, isTight: true }
  const fits = (surroundings: typeof around) =>
    bottomPadding + around.bottomInset - playerBottom(size, surroundings) >= ABOVE_BEAT + ms(56)
  const isLowered = !fits(around)
  return {
    isRow: isLow || (isLowered && !fits(low)),
    hasText: width >= TEXT_NEEDS,
    bottom: playerBottom(size, isLowered ? low : around),
  }
}
