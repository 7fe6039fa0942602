/*
 * Implements the grid's pens on a Skia canvas. framePenOn holds what a moving frame needs and is
 * made of worklets, so it can run on the UI thread; penOn adds outlines, brims and text for
 * pictures recorded beforehand. Text is measured and drawn with the face from the typefaces map,
 * or as a borrowed paragraph when that face lacks a letter. Both paths make the same choice, so
 * faces must be added before either is used.
 */
import {
  ClipOp,
  PaintStyle,
  type SkCanvas,
  type SkFont,
  Skia,
  type SkPaint,
  type SkPicture,
  type SkRect,
  type SkTypeface,
  TileMode,
} from '@shopify/react-native-skia'
import { borrowLetters, setSecondFace } from './borrowedLetters'
import type { GridFace } from './faces'
import type { Box, Fill, FramePen, GridFont, Ink, Pen, Picture } from './types'

export interface SkiaPicture extends Picture {
  skia: SkPicture
  /** Kept here, because a layer reads its bounds when a plain box would be gone already. */
  bounds: SkRect
}

const roundBox = (rect: Box, radius: number) => {
  'worklet'
  return { rect, rx: radius, ry: radius }
}

function paintWith(fill: Fill, opacity: number): SkPaint {
  'worklet'
  const paint = Skia.Paint()
  paint.setAntiAlias(true)
  if (typeof fill === 'string') {
    const color = Skia.Color(fill)
    paint.setColor(color)
    // The colour's own alpha is multiplied by the opacity, so 0.5 at an opacity of 0.7 gives 0.35.
    // This must follow setColor, which sets the alpha too.
    paint.setAlphaf((color[3] ?? 1) * opacity)
    return paint
  }
  const { from, to, radius } = fill
  const colors = fill.colors.map(color => Skia.Color(color))
  const stops = [...fill.stops]
  paint.setShader(
    radius
      ? Skia.Shader.MakeRadialGradient(from, radius, colors, stops, TileMode.Clamp)
      : Skia.Shader.MakeLinearGradient(from, to ?? from, colors, stops, TileMode.Clamp),
  )
  // The gradient's colours keep their own alpha, and this one applies on top.
  paint.setAlphaf(opacity)
  return paint
}

export function framePenOn(canvas: SkCanvas): FramePen {
  'worklet'
  return {
    roundRect(box, radius, fill, opacity = 1) {
      canvas.drawRRect(roundBox(box, radius), paintWith(fill, opacity))
    },
    polygon(corners, fill, opacity = 1) {
      const points = []
      for (let at = 0; at < corners.length; at += 2) {
        points.push({ x: corners[at] as number, y: corners[at + 1] as number })
      }
      canvas.drawPath(Skia.Path.Polygon(points, true), paintWith(fill, opacity))
    },
    picture(picture, box, opacity = 1) {
      const { skia, bounds } = picture as SkiaPicture
      canvas.save()
      // Moved before it is scaled, or the offset would be scaled as well. A picture 100 wide in a
      // box of 200 is drawn at twice its size.
      canvas.translate(box.x, box.y)
      canvas.scale(box.width / picture.width, box.height / picture.height)
      // A layer without bounds is as large as the screen and halves the frame rate.
      if (opacity < 1) canvas.saveLayer(paintWith('#000000', opacity), bounds)
      canvas.drawPicture(skia)
      // Ends the layer, which fades the picture as a whole, so that parts lying over each other do
      // not show through. The restore after it undoes the move and the scale.
      if (opacity < 1) canvas.restore()
      canvas.restore()
    },
    inside(box, draw) {
      canvas.save()
      canvas.clipRect(box, ClipOp.Intersect, true)
      draw()
      canvas.restore()
    },
  }
}

const typefaces = new Map<GridFace, SkTypeface>()

export function addTypeface(name: GridFace, typeface: SkTypeface): void {
  typefaces.set(name, typeface)
  // This face has two roles: it letters text itself and lends its letters to the others.
  if (name === 'Nunito-Bold') setSecondFace(typeface)
}

function skiaFont({ face, size }: GridFont) {
  const font = Skia.Font(typefaces.get(face), size)
  // Lets letters stand between whole pixels, and the line below lets their widths grow evenly with
  // the size.
  font.setSubpixel(true)
  font.setLinearMetrics(true)
  return font
}

/**
 * Glyph 0 is what a font gives for a character it does not have.
 */
const lacksLetters = (text: string, font: SkFont) => font.getGlyphIDs(text).includes(0)

export function measureText(text: string, font: GridFont): Ink {
  const own = skiaFont(font)
  // Without a second face borrowLetters gives null, and the text is measured in its own face after
  // all.
  const [line] = (lacksLetters(text, own) && borrowLetters(text, font)?.getLineMetrics()) || []
  if (line)
    return { left: line.left, top: -line.ascent, width: line.width, height: line.ascent + line.descent }
  // This is the box of the ink, whereas a borrowed line above is as high as its ascent and
  // descent.
  const { x, y, width, height } = own.measureText(text)
  return { left: x, top: y, width, height }
}

export function penOn(canvas: SkCanvas): Pen {
  return {
    ...framePenOn(canvas),
    outline({ x, y, width, height }, radius, lineWidth, color) {
      const inset = lineWidth / 2
      const paint = paintWith(color, 1)
      paint.setStyle(PaintStyle.Stroke)
      paint.setStrokeWidth(lineWidth)
      const box = { x: x + inset, y: y + inset, width: width - lineWidth, height: height - lineWidth }
      canvas.drawRRect(roundBox(box, Math.max(0, radius - inset)), paint)
    },
    brim(box, radius, depth, color) {
      const path = Skia.Path.RRect(roundBox(box, radius))
      const moved = Skia.Path.RRect(roundBox({ ...box, y: box.y + depth }, radius))
      canvas.save()
      // Takes the moved shape out of the clip, so that of the box only a crescent along its upper
      // edge is painted.
      canvas.clipPath(moved, ClipOp.Difference, true)
      canvas.drawPath(path, paintWith(color, 1))
      canvas.restore()
    },
    text(text, x, baseline, font, color) {
      const own = skiaFont(font)
      const borrowed = lacksLetters(text, own) && borrowLetters(text, font, color)
      // A paragraph is placed by its top and drawText by its baseline. With the baseline wanted at
      // 30 and the line's own at 28, the paragraph starts at 2.
      if (borrowed) borrowed.paint(canvas, x, baseline - (borrowed.getLineMetrics()[0]?.baseline ?? 0))
      else canvas.drawText(text, x, baseline, paintWith(color, 1), own)
    },
    at(x, y, draw) {
      canvas.save()
      canvas.translate(x, y)
      draw()
      canvas.restore()
    },
  }
}
