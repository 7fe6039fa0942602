/*
 * Places two signs over the grid and crossfades them at the end of a game: a faint address below
 * the rows, and the logo with the address across them. Two events on the bus drive the fades
 * separately, each with its own duration and each able to be taken back. Both positions are
 * computed from the bottom of the container with the same measures as the rows, so they have to
 * change together with the grid's layout.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { EventBus, within } from '@/core'
import { AppLogo, createMotion, Moving, useTheme } from '@/design'
import { GAME_OUTRO_FADE_IN, GAME_OUTRO_FADE_OUT } from '@/game'

interface GridBrandingProps {
  width: number
  height: number
  barsToShow: number
  bottomPadding: number
  barHeight: number
  cellHeight: number
  beatsMargin: number
  barMargin: number
}

const ADDRESS = 'lyrivo.app'
/**
 * Stands in when an event names no duration.
 */
const USUAL_FADE_MS = 800
const PLAIN_WIDTH = 420

/** The app's address under the grid. At the end of a game it fades, and the logo comes up over the rows. */
export function GridBranding({
  width,
  height,
  barsToShow,
  bottomPadding,
  barHeight,
  cellHeight,
  beatsMargin,
  barMargin,
}: GridBrandingProps) {
  const fontFamily = useTheme().typography.fontWeights.heading.semibold
  // Kept in state so that there is one motion per mount; a new one at each render would lose the
  // fade that is under way.
  const [wordmark] = useState(() => createMotion())
  // Starts invisible, while the address below starts with the motion's defaults.
  const [centre] = useState(() => createMotion({ opacity: 0 }))
  useEffect(() => {
    const stops = [
      EventBus.on(
        GAME_OUTRO_FADE_OUT,
        ({ durationMs = USUAL_FADE_MS, isTakenBack }) =>
          void wordmark.to({ opacity: isTakenBack ? 1 : 0 }, durationMs),
      ),
      EventBus.on(
        GAME_OUTRO_FADE_IN,
        ({ durationMs = USUAL_FADE_MS, isTakenBack }) =>
          void centre.to({ opacity: isTakenBack ? 0 : 1 }, durationMs),
      ),
    ]
    // Without this the bus would go on moving the signs of a grid that is gone.
    return () => {
      for (const stop of stops) stop()
    }
  }, [wordmark, centre])

  // The lower edge of the last row's cells, taking a cell as centred in its bar. With height 400,
  // padding 8, margin 4, bars of 47 and cells of 40 it is 400 - 8 - 4 - 3.5 = 384.5.
  const cellsEnd = height - bottomPadding - barMargin - (barHeight - cellHeight) / 2
  // Four such bars take 4 * (47 + 4) = 204, so the logo's box starts at 400 - 8 - 204 = 188 and
  // centres its content over the rows.
  const rowsHeight = barsToShow * (barHeight + barMargin)
  // Grows with the width but stays between 1 and 2: a width of 630 gives 1.5 and so an address of
  // size 24, while anything up to 420 keeps the plain size.
  const scale = within(width / PLAIN_WIDTH, 1, 2)
  return (
    <>
      <Moving
        by={wordmark}
        style={[styles.wordmark, { left: beatsMargin, top: cellsEnd + Math.round(cellHeight * 0.2) }]}
      >
        <Text style={[styles.faint, { fontFamily, fontSize: Math.max(13, Math.round(cellHeight * 0.36)) }]}>
          {ADDRESS}
        </Text>
      </Moving>
      <Moving
        by={centre}
        style={[styles.centre, { top: height - bottomPadding - rowsHeight, height: rowsHeight }]}
      >
        <AppLogo size="lg" scale={scale} />
        <View style={{ marginTop: Math.round(10 * scale) }}>
          <Text style={[styles.bright, { fontFamily, fontSize: Math.round(16 * scale) }]}>{ADDRESS}</Text>
        </View>
      </Moving>
    </>
  )
}

const styles = StyleSheet.create({
  wordmark: { position: 'absolute', pointerEvents: 'none' },
  centre: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  faint: { color: 'rgba(255, 255, 255, 0.5)', letterSpacing: 0.5 },
  bright: { color: 'rgba(255, 255, 255, 0.85)', letterSpacing: 0.5 },
})
