/*
 * Implements the grid's pen on a browser canvas and keeps a small store of canvases for recorded
 * pictures. sizeCanvas scales a context once, and from then on penOn paints in the app's units.
 * recordBitmap takes a canvas from the store or makes one, paints it and hands it out;
 * releaseBitmap puts it back. Pictures given to this pen must therefore be Bitmaps.
 */
import type { Box, Fill, GridFont, Pen, Picture } from './types'

type Context = CanvasRenderingContext2D

interface Size {
  readonly width: number
  readonly height: number
  readonly density: number
}

/** Gives the canvas the screen's own pixels and lets it be painted in the app's units. */
export function sizeCanvas(canvas: HTMLCanvasElement, { width, height, density }: Size): Context {
  // Setting a size also resets the context, so the scale has to follow. 33 units at a density of
  // 1.5 make 50 pixels.
  canvas.width = Math.round(width * density)
  canvas.height = Math.round(height * density)
  // Shown by a part of a pixel larger or smaller, it is soft.
  Object.assign(canvas.style, {
    flex: 'none',
    width: `${canvas.width / density}px`,
    height: `${canvas.height / density}px`,
  })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser cannot draw the grid')
  context.scale(density, density)
  return context
}

export interface Bitmap extends Picture, Size {
  canvas: HTMLCanvasElement
  context: Context
}

/** A new canvas takes longer than what is painted on it, so old ones are kept: the next game paints every row anew. */
let spare: Bitmap[] = []
const MOST_SPARE = 12

function takeBitmap(size: Size): Bitmap {
  const { width, height, density } = size
  // All three must match, because a kept canvas is not resized and its context still has the scale
  // of its density.
  const used = spare.find(old => old.width === width && old.height === height && old.density === density)
  if (used) {
    // Taken off the list before it is handed out, so that no two pictures share a canvas.
    spare = spare.filter(old => old !== used)
    used.context.clearRect(0, 0, width, height)
    return used
  }
  const canvas = document.createElement('canvas')
  return { canvas, context: sizeCanvas(canvas, size), ...size }
}

export function recordBitmap(size: Size, paint: (pen: Pen) => void): Bitmap {
  const bitmap = takeBitmap(size)
  paint(penOn(bitmap.context))
  return bitmap
}

/**
 * The caller gives the bitmap up here: the next recording of that size clears and repaints it.
 * Releasing it twice would put it on the list twice.
 */
export function releaseBitmap(bitmap: Bitmap): void {
  spare = [...spare, bitmap]
  // The thirteenth pushes out the one that has waited longest.
  const oldest = spare.length > MOST_SPARE ? spare.shift() : null
  if (oldest) oldest.canvas.width = 0 // frees the memory now, not when the browser gets round to it
}

export const cssFont = ({ face, size }: GridFont) => `${size}px "${face}", system-ui, sans-serif`

function styleOf(context: Context, fill: Fill): string | CanvasGradient {
  if (typeof fill === 'string') return fill
  const { from, to = from, radius } = fill
  // With a radius the gradient spreads around its start, and its end is ignored.
  const gradient = radius
    ? context.createRadialGradient(from.x, from.y, 0, from.x, from.y, radius)
    : context.createLinearGradient(from.x, from.y, to.x, to.y)
  for (const [index, color] of fill.colors.entries()) gradient.addColorStop(fill.stops[index] ?? 1, color)
  return gradient
}

export function penOn(context: Context): Pen {
  const traceBox = ({ x, y, width, height }: Box, radius: number) => {
    context.beginPath()
    context.roundRect(x, y, width, height, radius)
  }
  const paint = (fill: Fill, opacity: number) => {
    context.globalAlpha = opacity
    context.fillStyle = styleOf(context, fill)
    context.fill()
    // The outline, the brim and the text set no opacity of their own and rely on finding 1 here.
    context.globalAlpha = 1
  }

  return {
    roundRect(box, radius, fill, opacity = 1) {
      traceBox(box, radius)
      paint(fill, opacity)
    },
    outline({ x, y, width, height }, radius, lineWidth, color) {
      // A stroke lies half on either side of its path. Moved in by half its width, it stays within
      // the box: a line of 4 on a box at x = 10 runs along x = 12 and covers 10 to 14.
      const inset = lineWidth / 2
      const box = { x: x + inset, y: y + inset, width: width - lineWidth, height: height - lineWidth }
      traceBox(box, Math.max(0, radius - inset))
      context.lineWidth = lineWidth
      context.strokeStyle = color
      context.stroke()
    },
    brim(box, radius, depth, color) {
      const { x, y, width, height } = box
      context.save()
      traceBox(box, radius)
      context.clip()
      context.beginPath()
      // Under the even-odd rule the round box, moved down by the depth, is cut out of the
      // rectangle. What is left inside the clip is a crescent along the upper edge.
      context.rect(x, y, width, height + depth)
      context.roundRect(x, y + depth, width, height, radius)
      context.fillStyle = color
      context.fill('evenodd')
      context.restore()
    },
    polygon(corners, fill, opacity = 1) {
      context.beginPath()
      // The corners come as a flat list of x and y in turn. On an empty path the first lineTo only
      // sets the starting point, and the fill closes the shape.
      for (let at = 0; at < corners.length; at += 2) {
        context.lineTo(corners[at] as number, corners[at + 1] as number)
      }
      paint(fill, opacity)
    },
    text(text, x, baseline, font, color) {
      context.font = cssFont(font)
      context.fillStyle = color
      context.fillText(text, x, baseline)
    },
    at(x, y, draw) {
      context.save()
      context.translate(x, y)
      draw()
      context.restore()
    },
    picture(picture, { x, y, width, height }, opacity = 1) {
      context.globalAlpha = opacity
      // The canvas has density times as many pixels as the picture has units, so the target size
      // must be given.
      context.drawImage((picture as Bitmap).canvas, x, y, width, height)
      context.globalAlpha = 1
    },
    inside({ x, y, width, height }, draw) {
      context.save()
      context.beginPath()
      context.rect(x, y, width, height)
      context.clip()
      draw()
      context.restore()
    },
  }
}
