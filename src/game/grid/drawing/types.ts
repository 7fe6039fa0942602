import type { StyleProp, ViewStyle } from 'react-native'
import type { GridFace } from './faces'

/** Colours run along a line, or from a centre outwards when there is a radius. */
export interface Gradient {
  from: { x: number; y: number }
  to?: { x: number; y: number }
  radius?: number
  colors: readonly string[]
  stops: readonly number[]
}

export type Fill = string | Gradient

export interface Box {
  x: number
  y: number
  width: number
  height: number
}

export interface GridFont {
  face: GridFace
  size: number
}

/** What the letters of a text cover, seen from where it starts on its line. */
export interface Ink {
  left: number
  top: number
  width: number
  height: number
}

/** Something painted once and shown again and again. */
export interface Picture {
  readonly width: number
  readonly height: number
}

/** What a frame is painted with. On the phone this happens beside the logic thread, in worklets. */
export interface FramePen {
  roundRect(box: Box, radius: number, fill: Fill, opacity?: number): void
  /** Corners as x, y, x, y … */
  polygon(corners: readonly number[], fill: Fill, opacity?: number): void
  /** Fills the box, whatever the picture's own proportions. */
  picture(picture: Picture, box: Box, opacity?: number): void
  /** Paints only inside the box. */
  inside(box: Box, paint: () => void): void
}

/** What pictures are painted with. */
export interface Pen extends FramePen {
  /** Lies wholly inside the box. */
  outline(box: Box, radius: number, lineWidth: number, color: string): void
  /** The part of the box that comes free when it moves down by this depth. */
  brim(box: Box, radius: number, depth: number, color: string): void
  text(text: string, x: number, baseline: number, font: GridFont, color: string): void
  /** Paints with this point as the origin. */
  at(x: number, y: number, paint: () => void): void
}

export type RecordPicture = (width: number, height: number, paint: (pen: Pen) => void) => Picture

export interface Drawing {
  /** Await it before anything with text is painted. Rejects when a face cannot be loaded. */
  loadFaces(): Promise<void>
  measure(text: string, font: GridFont): Ink
  /** For a picture that no frame shows any more. */
  release(picture: Picture): void
  /** In milliseconds, as frames count them. */
  now(): number
}

/** A value that frames can read and write at any time, without React. */
export interface Held<Value> {
  value: Value
}

interface ViewProps {
  width: number
  height: number
  style?: StyleProp<ViewStyle>
}

export interface StillViewProps extends ViewProps {
  paint: (pen: Pen) => void
}

export interface MovingViewProps extends ViewProps {
  /** Without it no frames are asked for, and the last one stays. */
  isMoving: boolean
  /** Moves things on; answers whether there is anything new to see. A worklet. */
  step: (nowMs: number, frameMs: number) => boolean
  /** A worklet. */
  paint: (pen: FramePen) => void
}
