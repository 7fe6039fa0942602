import { BEATS_PER_BAR, beatToBarProgress } from './bars'
import type { FramePen, Picture } from './drawing'
import { BORDER_RADIUS, type GridLayout } from './measures'
import {
  ballOpacity,
  ballSquash,
  calcBallPosition,
  highlightOpacity,
  rowOpacity,
  rowsScrolled,
  trailOutline,
  trailSpan,
} from './motion'

export interface RowPictures {
  whole: Picture
  /** To stay readable in the cell that flashes. */
  letters?: Picture
}

/** Counted from the drop. */
export type Rows = Readonly<Record<number, RowPictures>>

/** What is on the stage between two changes of bar, window or words. */
export interface Scene extends GridLayout {
  isV2: boolean
  width: number
  barHeight: number
  cellHeight: number
  /** A row and the gap below it. */
  pitch: number
  barsToShow: number
  rows: Rows
  rowOpacityStops: readonly number[]
  /** Where the last bar ends; Infinity when there is no end. */
  endBeat: number
  /** Null while no ball is to be seen. */
  ball: Picture | null
  enableBallFade: boolean
  ballSize: number
  bounceHeight: number
  /** From the top of the rows to the ball's centre where it lands. */
  restCenterOffset: number
}

export interface Moment {
  beat: number
  /** Beats played since the words were first started. */
  played: number
  isPlaying: boolean
}

// A worklet takes along what it calls when it is defined: helpers stand first.

function drawHighlight(pen: FramePen, scene: Scene, beat: number, scrolled: number): void {
  'worklet'
  const { width, barHeight, cellHeight, cellWidth, cellLefts, barsAreaTop, pitch } = scene
  const inBar = beatToBarProgress(beat, BEATS_PER_BAR)
  const row = Math.round((beat - inBar) / BEATS_PER_BAR)
  const below = row - scrolled
  const rowTop = barsAreaTop + below * pitch
  const box = {
    x: cellLefts[Math.floor(inBar)] ?? 0,
    y: rowTop + (barHeight - cellHeight) / 2,
    width: cellWidth,
    height: cellHeight,
  }
  const opacity = highlightOpacity(beat, scene.isV2) * rowOpacity(below, scene.rowOpacityStops)
  pen.roundRect(box, BORDER_RADIUS, '#FFFFFF', opacity)
  const letters = scene.rows[row]?.letters
  if (!letters) return
  pen.inside(box, () => pen.picture(letters, { x: 0, y: rowTop, width, height: barHeight }, opacity))
}

function drawBall(pen: FramePen, scene: Scene, ball: Picture, moment: Moment, isOver: boolean): void {
  'worklet'
  const { colCenters, barsAreaTop, ballSize, bounceHeight, restCenterOffset, endBeat } = scene
  const { beat, played, isPlaying } = moment
  const opacity = scene.enableBallFade ? ballOpacity(beat, { endBeat, played }) : 1
  if (opacity === 0) return
  const at = (moved: number) =>
    calcBallPosition(moved, colCenters, barsAreaTop, ballSize, bounceHeight, restCenterOffset)
  const { x, y } = at(beat)

  if (isPlaying && !isOver) {
    const fade = {
      from: { x, y },
      to: at(beat - trailSpan(beat)),
      colors: ['rgba(255, 165, 0, 0.35)', 'rgba(255, 165, 0, 0)'],
      stops: [0, 1],
    }
    pen.polygon(trailOutline(at, beat, ballSize), fade, opacity)
  }

  const squash = ballSquash(beat)
  const width = ballSize * (1 + squash)
  const height = ballSize * (1 - squash)
  const top = y - ballSize / 2 + (ballSize - 1) * squash // its lowest point stays where it is
  pen.picture(ball, { x: x - width / 2, y: top, width, height }, opacity)
}

export function drawFrame(pen: FramePen, scene: Scene, moment: Moment): void {
  'worklet'
  const { width, barsToShow, pitch, barsAreaTop, barHeight, endBeat } = scene
  const beat = Math.min(moment.beat, endBeat)
  const scrolled = rowsScrolled(beat)
  const isOver = beat >= endBeat

  pen.inside({ x: 0, y: barsAreaTop, width, height: barsToShow * pitch }, () => {
    const first = Math.floor(scrolled)
    for (let row = first; row <= first + barsToShow; row++) {
      const picture = scene.rows[row]?.whole
      const y = barsAreaTop + (row - scrolled) * pitch
      const opacity = rowOpacity(row - scrolled, scene.rowOpacityStops)
      if (picture) pen.picture(picture, { x: 0, y, width, height: barHeight }, opacity)
    }
    if (!isOver) drawHighlight(pen, scene, beat, scrolled)
  })
  if (scene.ball) drawBall(pen, scene, scene.ball, { ...moment, beat }, isOver)
}
