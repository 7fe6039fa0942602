/*
 * Draws the scrolling grid in two halves that meet in held values. Rendering works out the
 * measures, gathers the recorded rows and ball into a scene and puts it where the frame code can
 * read it. On each frame `step` moves the beat on from the latest clock reading and tells whether
 * anything changed, and `paint` draws the scene at that beat. New scenes and new readings both
 * call `wake`. Controls for the words lie above the drawing when taps are wanted.
 */
import { useCallback, useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type Box, useDesignTokens, useMs } from '@/design'
import type { GamePattern } from '../patterns/types'
import { BEATS_PER_BAR, rowOfBar } from './bars'
import { DEFAULT_GAME_COLORS, type GameColors } from './colors'
import { drawFrame, type Scene } from './drawFrame'
import { type FramePen, MovingView, useHeld, usePixelDensity, useRecordPicture } from './drawing'
import { followClock, type Movement } from './followClock'
import { cellSpacingOf, computeLayout } from './measures'
import { RestingWords } from './RestingWords'
import { recordBall } from './recordBall'
import { RowCache } from './rowCache'
import { useBarSlots, useNewWords } from './useBarSlots'
import { useFrames } from './useFrames'
import { useReadings } from './useReadings'
import { useRecordBar } from './useRecordBar'

export interface SkiaVisualizerProps {
  pattern?: GamePattern | null
  /** Nothing is drawn while there is no current bar. */
  currentBarInt?: number | null
  isPlaying?: boolean
  /**
   * In tap mode the pattern's first and last bar set no limits, so the rows run on without end.
   */
  isTapMode?: boolean
  showBall?: boolean
  enableBallFade?: boolean
  containerWidth?: number
  containerHeight?: number
  /**
   * Space kept free below the lowest row.
   */
  bottomPadding?: number
  barHeight?: number
  cellHeight?: number
  beatsMargin?: number
  barMargin?: number
  barsToShow?: number
  /** Of the first design. */
  gameColors?: GameColors | null
  /**
   * Called after mounting and again whenever tap mode is switched on or off.
   */
  onReady?: () => void
  showBarNumbers?: boolean
  ballSize?: number
  bounceHeight?: number
  /** Room above the container into which the ball may rise. */
  topBuffer?: number
  /**
   * Matters only to the word controls; the movement goes by `isPlaying`.
   */
  isPaused?: boolean
  /** Makes the words controls while the beat is paused. */
  onWordTap?: (word: string, anchor: Box) => void
}

declare global {
  /** Tests and benchmarks set it to be told of each frame's beat. */
  var onGridFrame: ((beat: number) => void) | undefined
}

/**
 * Full strength for every row, for colours that bring no stops of their own.
 */
const EVEN_ROWS = [1, 1, 1, 1, 1]
/**
 * The movement before the first step has run.
 */
const AT_REST: Movement = { beat: 0, played: 0, isPlaying: false, jumps: 0, starts: 0 }

/** The game's grid: rows of words that scroll with the beat, and the ball that lands on it. */
export function SkiaVisualizer(props: SkiaVisualizerProps) {
  const ms = useMs()
  const {
    pattern = null,
    currentBarInt = null,
    isPlaying = false,
    isTapMode = false,
    showBall = true,
    enableBallFade = false,
    containerWidth = 0,
    containerHeight = 0,
    bottomPadding = 20,
    barHeight = ms(54),
    cellHeight = ms(47),
    beatsMargin = ms(18),
    barMargin = ms(2),
    barsToShow = 5,
    gameColors,
    onReady,
    showBarNumbers = true,
    ballSize = ms(30),
    bounceHeight = ms(36),
    topBuffer = ms(80),
    isPaused = false,
    onWordTap,
  } = props
  const isV2 = useDesignTokens().name === 'v2'
  const colors = gameColors ?? DEFAULT_GAME_COLORS
  const cellSpacing = cellSpacingOf(ms)
  const pitch = barHeight + barMargin
  // The space left above the rows. A container of 300 with padding 20 and five rows of 56 leaves
  // 300 − 20 − 280 = 0.
  const rowsTop = containerHeight - bottomPadding - barsToShow * pitch
  // In low windows the ball rises higher than that.
  const headroom = Math.max(topBuffer, Math.ceil(bounceHeight + 1.5 * ballSize - rowsTop))
  // With that 0, a bounce of 36 and a ball of 30 need 36 + 45 = 81, which is more than a buffer of
  // 80, so the canvas becomes 381 high. The extra height goes on top, and the rows stay where the
  // container has them.
  const height = containerHeight + headroom
  const endBar = isTapMode ? undefined : pattern?.endBar
  // Infinity stands for no last row, and the end beat computed from it is then infinite too.
  const lastRow = endBar === undefined ? Infinity : rowOfBar(endBar)
  // Null has to stay apart from 0, because row 0 is a real row: that of bar 1.
  const row = currentBarInt === null ? null : rowOfBar(currentBarInt)

  const density = usePixelDensity()
  const stage = useMemo(() => {
    const area = {
      containerWidth,
      containerHeight: height,
      beatsMargin,
      cellSpacing,
      bottomPadding,
      barsToShow,
    }
    // The container's own height is tested, because `height` includes the headroom and can be
    // above 0 even when the container has none.
    const layout = containerHeight > 0 ? computeLayout({ ...area, totalBarHeight: pitch }) : null
    if (!layout) return null
    const cellTop = (barHeight - cellHeight) / 2
    // With a bar of 54, a cell of 47 and a ball of 30, the second design gives 3.5 − 2 − 14 =
    // −12.5 and the first gives −30.
    const restCenterOffset = isV2 ? cellTop - 2 - (ballSize / 2 - 1) : -ballSize
    const sizes = { cellHeight, barsToShow, ballSize, bounceHeight }
    // Rows rest on the screen's own pixels: between them, letters are soft.
    const onPixels = (size: number) => Math.round(size * density) / density
    // At a density of 2, a size of 56.3 becomes 113 / 2 = 56.5. The pitch is rounded as a whole,
    // so that each row is the same number of pixels from the next.
    const rows = {
      width: onPixels(containerWidth),
      barHeight: onPixels(barHeight),
      pitch: onPixels(pitch),
      barsAreaTop: onPixels(layout.barsAreaTop),
    }
    // The order of the spreads matters: `rows` comes after `layout` so that its rounded
    // `barsAreaTop` wins.
    return { ...layout, ...sizes, ...rows, isV2, restCenterOffset }
  }, [
    containerWidth,
    containerHeight,
    height,
    beatsMargin,
    cellSpacing,
    bottomPadding,
    barsToShow,
    pitch,
    barHeight,
    cellHeight,
    ballSize,
    bounceHeight,
    isV2,
    density,
  ])
  const slotsOf = useBarSlots(pattern, isTapMode)
  const newWords = useNewWords(isTapMode)
  // Minus infinity means that no bar is too early.
  const firstBar = isTapMode || !pattern ? -Infinity : pattern.startBar
  const recordBar = useRecordBar({
    stage,
    slotsOf,
    firstBar,
    beatsMargin,
    showBarNumbers,
    gameColors: colors,
  })
  const record = useRecordPicture()
  // Recorded again only when the size or the recorder changes, not for each frame.
  const ball = useMemo(() => recordBall(record, ballSize), [record, ballSize])

  const { isMoving, wake } = useFrames(isPlaying)
  const scene = useHeld<Scene | null>(null)
  // The initialiser makes one cache for the life of the component, so rows painted for one bar can
  // serve the next. The effect below empties it on unmounting.
  const [cache] = useState(() => new RowCache())
  useEffect(() => () => cache.clear(), [cache])
  // biome-ignore lint/correctness/useExhaustiveDependencies: new words may belong to rows that are painted already
  useLayoutEffect(() => {
    if (!stage || !recordBar || row === null) return
    // A fresh object each time, because `step` notices a new scene by identity; changing the old
    // one in place would go unseen. For a last bar of 8 the last row is 7, and the end beat is (7
    // + 1) × 4 = 32.
    scene.value = {
      ...stage,
      rows: cache.around({ row, barsToShow, lastRow, slotsOf, recordBar }),
      rowOpacityStops: colors.rowOpacityStops ?? EVEN_ROWS,
      endBeat: (lastRow + 1) * BEATS_PER_BAR,
      ball: showBall ? ball : null,
      enableBallFade,
    }
    // Comes after the scene is set, so that a frame woken by it finds the new one.
    wake()
  }, [
    stage,
    row,
    barsToShow,
    lastRow,
    slotsOf,
    newWords,
    recordBar,
    colors,
    showBall,
    ball,
    enableBallFade,
    cache,
    scene,
    wake,
  ])

  const playing = { isPlaying, isTapMode, currentBarInt, pattern }
  const { reading, readBeat, jumps } = useReadings({ ...playing, onNews: wake })
  const movement = useHeld(AT_REST)
  // The scene that `step` saw last, kept only for comparison.
  const shown = useHeld<Scene | null>(null)
  // The result says whether this frame differs from the last. The dependencies are holders that
  // stay the same while their values change, so a new scene or beat needs no new callback.
  const step = useCallback(
    (nowMs: number, frameMs: number) => {
      'worklet'
      const next = followClock(movement.value, reading.value, nowMs, frameMs)
      // Must come before the two assignments below, after which both comparisons would find no
      // difference. It relies on `followClock` handing back the same object when nothing moved.
      const isNew = next !== movement.value || scene.value !== shown.value
      globalThis.onGridFrame?.(next.beat)
      movement.value = next
      shown.value = scene.value
      return isNew
    },
    [movement, reading, scene, shown],
  )
  // Reads the scene and movement that `step` has just settled, and draws nothing until a first
  // scene exists.
  const paint = useCallback(
    (pen: FramePen) => {
      'worklet'
      if (scene.value) drawFrame(pen, scene.value, movement.value)
    },
    [scene, movement],
  )

  // biome-ignore lint/correctness/useExhaustiveDependencies: told once per clock, whoever listens now
  useEffect(() => onReady?.(), [isTapMode])

  if (!stage || row === null) return null
  // The canvas starts above the container by the headroom, which cancels the height added for the
  // ball.
  return (
    <View style={[styles.canvas, { top: -headroom, width: containerWidth, height }]}>
      <MovingView width={containerWidth} height={height} isMoving={isMoving} step={step} paint={paint} />
      {onWordTap && <RestingWords {...{ isPaused, stage, jumps, readBeat, slotsOf, onWordTap }} />}
    </View>
  )
}

/**
 * The box itself takes no touches, but the views inside it still can.
 */
const styles = StyleSheet.create({ canvas: { position: 'absolute', left: 0, pointerEvents: 'box-none' } })
