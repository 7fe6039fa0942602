/*
 * Lays out a running game: a top bar, the game area, a rail beside it on wider windows, and the
 * logo in the gap above the grid. The top bar's measured height, the window and the grid's layout
 * go into logoBand, and the logo is drawn only if the band is high enough. The logo itself follows
 * a preference for its position and an event for its fading, independently of the rest.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context'
import { EventBus } from '@/core'
import {
  AppLogo,
  createMotion,
  Moving,
  SafeArea,
  useFrameDimensions,
  useMs,
  usePreference,
  useResponsiveLayout,
} from '@/design'
import { GAME_OUTRO_FADE_OUT, useVisualizerLayout } from '@/game'
import { logoBand } from './logoBand'

interface GameplayScreenProps {
  topBar?: ReactNode
  /** As the grid has it: rows that make way for something below them come nearer to the logo. */
  roomBelow?: number
  /** Beside the game on wide windows. */
  sideRail?: ReactNode
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  edges?: readonly Edge[]
}

const SIDE_RAIL_WIDTH = 280
const LOGO_HEIGHT = 80
/** Smaller it cannot be read. */
const SMALLEST_LOGO = 0.6

/** The game area with the small logo between the top bar and the grid. */
export function GameplayScreen({
  topBar,
  roomBelow = 0,
  sideRail,
  children,
  style,
  edges,
}: GameplayScreenProps) {
  const ms = useMs()
  const { height } = useFrameDimensions()
  const { top } = useSafeAreaInsets()
  const { breakpoint } = useResponsiveLayout()
  const layout = useVisualizerLayout()
  // 0 until the first layout event, so the band is at first computed as if there were no top bar.
  const [topBarHeight, setTopBarHeight] = useState(0)
  // The fallback goes into logoBand as well, since it needs a definite topBuffer. Only the part of
  // roomBelow that exceeds the grid's usual bottom padding counts as a rise.
  const topBuffer = layout.topBuffer ?? ms(80)
  const band = logoBand({
    frameHeight: height,
    topInset: top,
    topBarHeight,
    rise: Math.max(0, roomBelow - layout.bottomPadding),
    layout: { ...layout, topBuffer },
  })
  // In low windows it would stand on the words, or the ball would vanish behind it.
  const hasRoom = band >= SMALLEST_LOGO * LOGO_HEIGHT
  // The logo is absolutely positioned beside the measured view, not inside it, so showing it does
  // not change the height from which its band is computed.
  return (
    <SafeArea edges={edges} style={[styles.fill, style]}>
      <View style={styles.header}>
        <View onLayout={event => setTopBarHeight(event.nativeEvent.layout.height)}>{topBar}</View>
        {hasRoom && <BandLogo height={band} />}
      </View>
      <View style={[styles.body, { paddingTop: ms(56) }]}>
        <View style={styles.fill}>{children}</View>
        {sideRail && breakpoint !== 'phone' ? (
          <View style={{ width: SIDE_RAIL_WIDTH }}>{sideRail}</View>
        ) : null}
      </View>
    </SafeArea>
  )
}

function BandLogo({ height }: { height: number }) {
  const isLow = usePreference('appearance', 'playLogoLow')
  // Created once and kept, so that a new height or preference does not undo a fade.
  const [motion] = useState(() => createMotion())
  // What EventBus.on returns becomes the effect's cleanup. An outro that is taken back runs the
  // same motion to full opacity again.
  useEffect(
    () =>
      EventBus.on(
        GAME_OUTRO_FADE_OUT,
        ({ durationMs = 800, isTakenBack }) => void motion.to({ opacity: isTakenBack ? 1 : 0 }, durationMs),
      ),
    [motion],
  )
  const place: ViewStyle = isLow
    ? { justifyContent: 'flex-end', paddingBottom: Math.round(height * 0.04) }
    : { justifyContent: 'flex-start', paddingTop: Math.round(height * 0.08) }
  // Shrinks the logo to 92% of a low band and never enlarges it: a band of 94 gives 1.08, capped
  // to 1, and one of 60 gives 0.69.
  const fit = Math.min(1, (0.92 * height) / LOGO_HEIGHT)
  return (
    <Moving by={motion} style={[styles.band, { height }, place]}>
      <AppLogo size="sm" radiusScale={0.5} scale={fit * (isLow ? 1.02 : 1.2)} />
    </Moving>
  )
}

/**
 * The band hangs from the header's lower edge by top: '100%' and reaches over the body. The
 * header's zIndex keeps it in front, and pointerEvents 'none' lets touches through to the game.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { zIndex: 1 },
  body: { flex: 1, flexDirection: 'row' },
  band: { position: 'absolute', top: '100%', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
})
