import { type ReactNode, startTransition, useEffect, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  ANCHORED_PLAYER_SIZES,
  hasRoomFor,
  type PlayerSize,
  PlayerStage,
  playerBottom,
  playerHeight,
  playerPadding,
  SettlingShield,
  useFocusAbove,
  useFrameDimensions,
  useStore,
  useSurroundings,
  useTheme,
} from '@/design'
import { usePausedPanel } from './usePausedPanel'
import { getVariantForSize } from './variants'

/** Above the screens and below every popup. */
const LEVEL = 150

/** The one player that stays while the screens change below it. */
export function Player() {
  useFrameDimensions()
  const { spacing, borderRadius, colors } = useTheme()
  const size = useStore(PlayerStage, stage => stage.playerSize)
  const isHidden = useStore(PlayerStage, stage => stage.playerHidden)
  const around = useSurroundings()
  const insets = useSafeAreaInsets()
  const paused = usePausedPanel()
  const isShown = !isHidden && size !== 'none' && hasRoomFor(size)
  const isAnchored = ANCHORED_PLAYER_SIZES.has(size)
  useFocusAbove(isShown && isAnchored ? playerPadding(size, around) : 0)
  if (!isShown) return null

  const isPaused = size === 'classicModePaused'
  const gap = isAnchored ? 0 : spacing['2xl']
  const place: ViewStyle = {
    position: 'absolute',
    left: insets.left + gap,
    right: insets.right + gap,
    bottom: isPaused ? paused.bottom : playerBottom(size, around),
    height: isPaused ? undefined : playerHeight(size, around.isV2), // as high as its contents
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
    zIndex: LEVEL,
    elevation: 15,
  }
  const frame: ViewStyle = {
    flexGrow: 1,
    flexShrink: 1,
    overflow: 'hidden',
    borderRadius: borderRadius['2xl'],
    borderWidth: 1,
    borderColor: colors.border.primary,
  }
  return (
    <View style={place} role="region" aria-label="Player">
      <Coming>
        {isAnchored ? (
          <Variant size={size} />
        ) : (
          <View style={frame}>
            <Variant size={size} />
          </View>
        )}
      </Coming>
      <SettlingShield shown={size} />
    </View>
  )
}

/** Its code runs when it is drawn, and not with the screen that brings it. */
function Variant({ size }: { size: PlayerSize }) {
  const Drawn = getVariantForSize(size)
  return <Drawn />
}

/** Comes right after the screen that brings it, and not in one go with it. */
function Coming({ children }: { children: ReactNode }) {
  const [isDrawn, setDrawn] = useState(false)
  useEffect(() => startTransition(() => setDrawn(true)), [])
  return isDrawn && children
}

export const hidePlayer = () => PlayerStage.set({ playerHidden: true })
export const showPlayer = () => PlayerStage.set({ playerHidden: false })
