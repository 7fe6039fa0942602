import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Store } from '@/core'
import { useTheme } from '../theme'
import { useDesignTokens } from '../tokens'
import { useStore } from '../useStore'
import { useFrameDimensions } from '../window'
import { DEFAULT_PLAYER_SIZE, type PlayerSize, playerPadding, type Surroundings } from './playerSize'

/** How the screen in front wants the persistent player. */
interface Stage {
  playerSize: PlayerSize
  playerHidden: boolean
  skipButtonsHidden: boolean
  playerBottomTight: boolean
  pausedExpandDisabled: boolean
  extraBottomOffset: number
}

const INITIAL: Stage = {
  playerSize: DEFAULT_PLAYER_SIZE,
  playerHidden: false,
  skipButtonsHidden: true,
  playerBottomTight: false,
  pausedExpandDisabled: false,
  extraBottomOffset: 0,
}

class PlayerStageStore extends Store<Stage> {
  constructor() {
    super('[Player]', INITIAL)
  }

  set(next: Partial<Stage>): void {
    const keys = Object.keys(next) as (keyof Stage)[]
    if (keys.some(key => next[key] !== this.state[key])) this.change(next)
  }
}

export const PlayerStage = new PlayerStageStore()

/** While the calling screen has the focus, the player takes this size. The next screen sets its own. */
export function usePlayerSize(size: PlayerSize = DEFAULT_PLAYER_SIZE): void {
  useFocusEffect(useCallback(() => PlayerStage.set({ playerSize: size }), [size]))
}

/** Holds a flag while the calling screen has the focus. */
function useFlagWhileFocused<Key extends keyof Stage>(key: Key, value: Stage[Key]): void {
  useFocusEffect(
    useCallback(() => {
      PlayerStage.set({ [key]: value })
      return () => PlayerStage.set({ [key]: INITIAL[key] })
    }, [key, value]),
  )
}

export const useShowSkipButtons = (show: boolean) => useFlagWhileFocused('skipButtonsHidden', !show)
export const usePlayerBottomTight = (isTight: boolean) => useFlagWhileFocused('playerBottomTight', isTight)
export const useDisablePausedExpand = (isDisabled: boolean) =>
  useFlagWhileFocused('pausedExpandDisabled', isDisabled)

/** Lifts the player by so many points while the calling screen has the focus. */
export const useExtraBottomOffset = (offset: number) => useFlagWhileFocused('extraBottomOffset', offset)

/** What the player's place depends on. The component draws again when any of it changes. */
export function useSurroundings(): Surroundings {
  useFrameDimensions()
  const { bottom } = useSafeAreaInsets()
  const { spacing } = useTheme()
  const isV2 = useDesignTokens().name === 'v2'
  const isTight = useStore(PlayerStage, stage => stage.playerBottomTight)
  const extraBottomOffset = useStore(PlayerStage, stage => stage.extraBottomOffset)
  return { isV2, bottomInset: bottom, gap: spacing.lg, extraBottomOffset, isTight }
}

/**
 * The room that a screen leaves at its lower end, so that the player covers nothing. A screen that changes the player's
 * size itself names it here, or it is drawn twice.
 */
export function usePlayerBottomPadding(size?: PlayerSize): number {
  const around = useSurroundings()
  return playerPadding(
    useStore(PlayerStage, stage => size ?? stage.playerSize),
    around,
  )
}
