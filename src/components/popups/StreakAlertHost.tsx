import { useEffect, useState } from 'react'
import { useDesignTokens, useStore } from '@/design'
import { StreakAlertV2 } from './StreakAlertV2'
import { StreakCelebration } from './StreakCelebration'
import { usePopupTurn } from './usePopupTurn'

/** Celebrates the daily streak. The first design has no celebration. */
export function StreakAlertHost() {
  const [celebration] = useState(() => new StreakCelebration())
  useEffect(() => celebration.start(), [celebration])
  const { visible, streak, fromStreak } = useStore(celebration)
  const isV2 = useDesignTokens().name === 'v2'
  const isShown = usePopupTurn(visible && isV2, { goesFirst: true })
  return (
    <StreakAlertV2 visible={isShown} streak={streak} fromStreak={fromStreak} onClose={celebration.close} />
  )
}
