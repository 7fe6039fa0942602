/*
 * Ties the current beat to the focus of the menu by three separate focus effects, each of which
 * runs again when the mode or the beat it depends on changes.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { playbackActions, usePlayback } from '@/components/playback'
import { unawaited } from '@/core'
import { type GameMode, GameStateManager } from '@/game'
import { transition } from '@/platform/transition'
import { trackAddress } from '@/playback'
import { playOnAfterGame } from './playOnAfterGame'

/** The beat while the menu is open: it plays on after a game, rests for tap play and is decoded ahead. */
export function useMenuBeat(gameMode: GameMode) {
  const isTapMode = gameMode === 'tap'
  const address = usePlayback(({ currentTrack }) => trackAddress(currentTrack))

  useFocusEffect(
    useCallback(() => {
      // The request is consumed before the mode is looked at, so tap play uses it up too and it
      // cannot start the beat after a later change of mode.
      if (GameStateManager.consumeMenuAutoPlayRequest() && !isTapMode) playOnAfterGame()
    }, [isTapMode]),
  )
  useFocusEffect(
    useCallback(() => {
      // Leaving the menu or changing the beat clears this, so a transition that ends late does not
      // preload an outdated beat.
      let isHere = true
      void transition.finished().then(() => {
        if (isHere) void playbackActions.preloadGameplayTrack(address)
      })
      return () => {
        isHere = false
      }
    }, [address]),
  )
  useFocusEffect(
    useCallback(() => {
      if (isTapMode) unawaited(playbackActions.pause())
    }, [isTapMode]),
  )

  return { hasBeat: usePlayback(({ currentTrack }) => currentTrack !== null) }
}
