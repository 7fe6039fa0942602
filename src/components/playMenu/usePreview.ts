import { useEffect, useRef, useState } from 'react'
import { EventBus, Logger, messageOf } from '@/core'
import { type GamePattern, GamePatternService } from '@/game'
import { clock } from '@/platform/clock'
import type { GameSetup } from './gameSetup'
import { TAG } from './startGame'
import { findWordGap, type WordGap } from './wordGap'

export const PREVIEW_BARS = 4
/** Words are usually there sooner, and a spinner would only flicker. */
const SLOW_MS = 200

/** The first bars of the game that the choices make. The newest choice wins. */
export function usePreview({ patternId, fillMode, packId }: GameSetup, isWanted: boolean) {
  const [pattern, setPattern] = useState<GamePattern | null>(null)
  const [gap, setGap] = useState<WordGap | null>(null)
  const newest = useRef<Promise<WordGap | null>>(Promise.resolve(null))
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
      let found: WordGap | null = null
      try {
        const setup = { patternId, fillMode, packId }
        const built = await GamePatternService.buildGamePattern({ ...setup, totalBars: PREVIEW_BARS })
        found = await findWordGap(built, setup)
        const details = { slots: built.slots.length, patternId, fillMode }
        Logger.debug(TAG, 'Preview pattern generated', details)
        if (isNewest) {
          setPattern(built)
          setGap(found)
        }
      } catch (error) {
        const message = messageOf(error)
        Logger.error(TAG, 'Failed to generate preview pattern', { error: message })
      }
      if (isNewest) settle()
      return found
    }
    const renew = () => {
      newest.current = build()
    }
    renew()
    const onLists = ({ source }: { source: string }) => {
      if (source === 'LocalWordList') renew() // the app's own change seldom, and other words would only surprise
    }
    const stops = [EventBus.on('PROVIDERS_READY', renew), EventBus.on('KEYWORD_PACKS_UPDATED', onLists)]
    return () => {
      isNewest = false
      for (const stop of stops) stop()
      settle()
    }
  }, [patternId, fillMode, packId, isWanted])

  /** `findGap` also waits for the words of the last change. */
  return { pattern, isSlow, gap, findGap: () => newest.current }
}
