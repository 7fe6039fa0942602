import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { playbackActions, usePlayback } from '@/components/playback'
import { type GameMode, GameStateManager } from '@/game'
import { clock } from '@/platform/clock'
import { transition } from '@/platform/transition'
import { trackAddress } from '@/playback'

const AUTOPLAY_DELAY_MS = 1000
const ignore = () => {} // the player has logged it and shows that nothing plays

/** The beat while the menu is open: it plays on after a game, rests for tap play and is decoded ahead. */
export function useMenuBeat(gameMode: GameMode) {
  const isTapMode = gameMode === 'tap'
  const address = usePlayback(({ currentTrack }) => trackAddress(currentTrack))

  useFocusEffect(
    useCallback(() => {
      if (!GameStateManager.consumeMenuAutoPlayRequest() || isTapMode) return
      return clock.after(AUTOPLAY_DELAY_MS, () => void playbackActions.play().catch(ignore))
    }, [isTapMode]),
  )
  useFocusEffect(
    useCallback(() => {
      let isHere = true
      void transition.finished().then(() => {
        if (isHere) void playbackActions.preloadGameplayTrack(address)
      })
      return () => {
        isHere = false
      }
    }, [address]),
  )
  useEffect(() => {
    if (isTapMode) playbackActions.pause().catch(ignore)
  }, [isTapMode])

  return { hasBeat: usePlayback(({ currentTrack }) => currentTrack !== null) }
}
