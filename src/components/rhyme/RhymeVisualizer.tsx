/*
 * Lays out the playing grid with its branding, footer, spoken words, word popup and status bar.
 * The stage is measured by onLayout; until its height is above zero the footer and the branding
 * are held back, while the grid is mounted from the start and is given the zero height. One set of
 * row measures goes to both the grid and the branding, so the two agree on where the rows are.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useWordPopup, WordActionPopupV2 } from '@/components/words'
import { useMs } from '@/design'
import { rowMeasures, useVisualizerLayout, VisualizerManager } from '@/game'
import { GridBranding } from './GridBranding'
import { GridStatus } from './GridStatus'
import { PlayingGrid } from './PlayingGrid'
import { SpokenWords } from './SpokenWords'

interface RhymeVisualizerProps {
  barsToShow?: number
  showProgress?: boolean
  showBall?: boolean
  style?: StyleProp<ViewStyle>
  statusBarBottomPadding?: number
  bottomPadding?: number
  barHeight?: number
  cellHeight?: number
  beatsMargin?: number
  barMargin?: number
  footer?: ReactNode
  /** The grid can be drawn: the sound may start. */
  onReady?: () => void
}

/**
 * Counted from the end of the rows: on a stage 600 high with a bottomPadding of 20, the footer
 * starts at 600 - 20 + 16 = 596.
 */
const FOOTER_GAP = 16

/** A game's grid, with the branding that takes its place at the end. */
export function RhymeVisualizer(props: RhymeVisualizerProps) {
  const usual = rowMeasures(useMs())
  const {
    barsToShow = 4,
    showProgress = true,
    showBall = true,
    style,
    statusBarBottomPadding = 0,
    bottomPadding = 20,
    barHeight = usual.BAR_HEIGHT,
    cellHeight = 47,
    beatsMargin = usual.BEATS_MARGIN,
    barMargin = usual.BAR_MARGIN,
    footer,
    onReady,
  } = props
  const { isV2, stageWidth, ballSize, bounceHeight, topBuffer } = useVisualizerLayout()
  const { open, popup } = useWordPopup()
  const [size, setSize] = useState({ width: 0, height: 0 })

  // Runs after the first render and again when the number of bars changes. The manager has to be
  // initialized before it is told the number, and the check keeps a second mount from initializing
  // it again.
  useEffect(() => {
    if (!VisualizerManager.isInitialized()) VisualizerManager.initialize()
    VisualizerManager.setBarsToShow(barsToShow)
  }, [barsToShow])

  const rows = { barsToShow, bottomPadding, barHeight, cellHeight, beatsMargin, barMargin }
  // The V2 stage brings its own width, so the measured one counts only in the first design. A
  // stageWidth that is not there yet becomes 0.
  const width = (isV2 ? stageWidth : size.width) ?? 0
  return (
    <View style={[styles.fill, style]}>
      <View
        style={isV2 ? [styles.stage, { width: stageWidth }] : styles.fill}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      >
        <PlayingGrid
          {...rows}
          showBall={showBall}
          enableBallFade
          containerWidth={width}
          containerHeight={size.height}
          onReady={onReady}
          {...(isV2 && { ballSize, bounceHeight, topBuffer, onWordTap: open })}
        />
        {size.height > 0 && footer ? (
          <View style={[styles.footer, { top: size.height - bottomPadding + FOOTER_GAP }]}>{footer}</View>
        ) : null}
        {size.height > 0 && <GridBranding {...rows} width={width} height={size.height} />}
      </View>
      <SpokenWords />
      <WordActionPopupV2 {...popup} />
      {showProgress && <GridStatus bottomPadding={statusBarBottomPadding} />}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // May be wider than the column around it and then stands over both its edges.
  stage: { flex: 1, alignSelf: 'center' },
  footer: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
})
