import { useEffect, useState } from 'react'
import { EventBus, Logger, messageOf } from '@/core'
import { type GamePattern, GamePatternService } from '@/game'
import { clock } from '@/platform/clock'
import type { GameSetup } from './gameSetup'

export const PREVIEW_BARS = 4
/** Words are usually there sooner, and a spinner would only flicker. */
const SLOW_MS = 200

/** The first bars of the game that the choices make. The newest choice wins. */
export function usePreview({ patternId, fillMode, packId }: GameSetup, isWanted: boolean) {
  const [pattern, setPattern] = useState<GamePattern | null>(null)
  const [isSlow, setSlow] = useState(false)

  useEffect(() => {
    if (!isWanted) return
    let isNewest = true
    const cancelSpinner = clock.after(SLOW_MS, () => setSlow(true))
    const settle = () => {
      cancelSpinner()
      setSlow(false)
    }
    const build = async () => {
      try {
        const request = { patternId, fillMode, packId, totalBars: PREVIEW_BARS }
        const built = await GamePatternService.buildGamePattern(request)
        if (isNewest) setPattern(built)
      } catch (error) {
        const message = messageOf(error)
        Logger.error('[PlayMenuScreen]', 'Failed to generate preview pattern', { error: message })
      }
      if (isNewest) settle()
    }
    void build()
    const stopListening = EventBus.on('PROVIDERS_READY', () => void build())
    return () => {
      isNewest = false
      stopListening()
      settle()
    }
  }, [patternId, fillMode, packId, isWanted])

  return { pattern, isSlow }
}
