import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { Logger, messageOf } from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { fonts } from '@/platform/fonts'
import { type Bitmap, cssFont, penOn, recordBitmap, releaseBitmap, sizeCanvas } from './canvasPen'
import { FACES } from './faces'
import { usePixelDensity } from './pixelDensity'
import type { Drawing, Held, MovingViewProps, RecordPicture, StillViewProps } from './types'

export { usePixelDensity } from './pixelDensity'
export type * from './types'

let ruler: CanvasRenderingContext2D | undefined

/** As much as the start gives its own. */
const FACES_LIMIT_MS = 5000

export const drawing: Drawing = {
  // Where somebody blocks web fonts or the line stalls, the browser draws with the system's.
  loadFaces: () =>
    withTimeLimit(fonts.load(FACES), FACES_LIMIT_MS, 'Loading them took too long').catch(error =>
      Logger.warn('[Grid]', 'Drawn with other typefaces', { error: messageOf(error) }),
    ),
  measure(text, font) {
    ruler ??= sizeCanvas(document.createElement('canvas'), { width: 1, height: 1, density: 1 })
    ruler.font = cssFont(font)
    const ink = ruler.measureText(text)
    return {
      left: -ink.actualBoundingBoxLeft,
      top: -ink.actualBoundingBoxAscent,
      width: ink.actualBoundingBoxLeft + ink.actualBoundingBoxRight,
      height: ink.actualBoundingBoxAscent + ink.actualBoundingBoxDescent,
    }
  },
  release: picture => releaseBitmap(picture as Bitmap),
  now: () => performance.now(),
}

/** A new function on a screen of other pixels, for which everything is recorded anew. */
export function useRecordPicture(): RecordPicture {
  const density = usePixelDensity()
  return useCallback((width, height, paint) => recordBitmap({ width, height, density }, paint), [density])
}

export function useHeld<Value>(initial: Value): Held<Value> {
  return useState(() => ({ value: initial }))[0]
}

export function StillView({ width, height, style, paint }: StillViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const density = usePixelDensity()
  useLayoutEffect(() => {
    if (canvas.current) paint(penOn(sizeCanvas(canvas.current, { width, height, density })))
  }, [width, height, density, paint])
  return (
    <View style={[{ width, height }, style]}>
      <canvas ref={canvas} />
    </View>
  )
}

export function MovingView({ width, height, style, isMoving, step, paint }: MovingViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const draw = useRef((_frameMs: number) => {})
  const density = usePixelDensity()
  useLayoutEffect(() => {
    if (!canvas.current) return
    const context = sizeCanvas(canvas.current, { width, height, density })
    const pen = penOn(context)
    let isStale = true
    draw.current = frameMs => {
      const isNew = step(performance.now(), frameMs)
      if (!isNew && !isStale) return
      isStale = false
      context.clearRect(0, 0, width, height)
      paint(pen)
    }
    const request = requestAnimationFrame(() => draw.current(0))
    return () => cancelAnimationFrame(request)
  }, [width, height, density, step, paint])

  useLayoutEffect(() => {
    if (!isMoving) return
    let lastMs = performance.now()
    const frame = () => {
      request = requestAnimationFrame(frame)
      const nowMs = performance.now() // a busy page calls late, and then draws what sounds by then
      draw.current(nowMs - lastMs)
      lastMs = nowMs
    }
    let request = requestAnimationFrame(frame)
    return () => cancelAnimationFrame(request)
  }, [isMoving])
  return (
    <View style={[{ width, height, pointerEvents: 'none' }, style]}>
      <canvas ref={canvas} />
    </View>
  )
}
