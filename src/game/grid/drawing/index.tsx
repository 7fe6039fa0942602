import {
  Canvas,
  createPicture,
  Group,
  loadData,
  Picture as PictureElement,
  Skia,
} from '@shopify/react-native-skia'
import { useEffect, useMemo } from 'react'
import { PixelRatio } from 'react-native'
import { type FrameInfo, useFrameCallback, useSharedValue } from 'react-native-reanimated'
import { runOnUISync } from 'react-native-worklets'
import { FONT_FILES } from '@/platform/fonts'
import { FACES, type GridFace } from './faces'
import { addTypeface, framePenOn, measureText, penOn, type SkiaPicture } from './skiaPen'
import type { Drawing, Held, MovingViewProps, Pen, RecordPicture, StillViewProps } from './types'

export type * from './types'

async function loadFace(name: GridFace) {
  const typeface = await loadData(FONT_FILES[name], data => Skia.Typeface.MakeFreeTypeFaceFromData(data))
  if (!typeface) throw new Error(`The font face "${name}" could not be read`)
  addTypeface(name, typeface)
}

const record = (width: number, height: number, paint: (pen: Pen) => void): SkiaPicture => ({
  width,
  height,
  skia: createPicture(canvas => paint(penOn(canvas)), { x: 0, y: 0, width, height }),
  bounds: Skia.XYWHRect(0, 0, width, height),
})

/** The package draws at this one until the app is ended, also after the player has chosen another display size. */
const densityAtStart = PixelRatio.get()
const todaysScale = () => [{ scale: PixelRatio.get() / densityAtStart }]

let frameClockAhead: number | undefined

export const drawing: Drawing = {
  async loadFaces() {
    await Promise.all(FACES.map(loadFace))
  },
  measure: measureText,
  release() {}, // a frame may still be showing it; it goes when nothing holds it any more
  now() {
    frameClockAhead ??=
      runOnUISync(() => {
        'worklet'
        return performance.now()
      }) - performance.now()
    return performance.now() + frameClockAhead
  },
}

export const usePixelDensity = () => PixelRatio.get()

export const useRecordPicture = (): RecordPicture => record

export function useHeld<Value>(initial: Value): Held<Value> {
  return useSharedValue(initial)
}

export function StillView({ width, height, style, paint }: StillViewProps) {
  const picture = useMemo(() => record(width, height, paint).skia, [width, height, paint])
  return (
    <Canvas style={[{ width, height }, style]}>
      <Group transform={todaysScale()}>
        <PictureElement picture={picture} />
      </Group>
    </Canvas>
  )
}

export function MovingView({ width, height, style, isMoving, step, paint }: MovingViewProps) {
  const picture = useSharedValue(useMemo(() => createPicture(() => {}), []))
  const recorder = useMemo(() => Skia.PictureRecorder(), []) // counts as a megabyte, too much for each frame
  const frame = useMemo(
    () =>
      ({ timeSincePreviousFrame }: FrameInfo) => {
        'worklet'
        if (!step(performance.now(), timeSincePreviousFrame ?? 0)) return
        paint(framePenOn(recorder.beginRecording({ x: 0, y: 0, width, height })))
        picture.value = recorder.finishRecordingAsPicture()
      },
    [width, height, step, paint, picture, recorder],
  )
  const frames = useFrameCallback(frame)
  useEffect(() => frames.setActive(isMoving), [frames, isMoving])
  return (
    <Canvas style={[{ width, height, pointerEvents: 'none' }, style]}>
      <Group transform={todaysScale()}>
        <PictureElement picture={picture} />
      </Group>
    </Canvas>
  )
}
