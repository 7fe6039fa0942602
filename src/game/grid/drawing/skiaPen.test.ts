/*
 * Checks the Skia pen by painting on a small surface and reading single pixels back. load sets up
 * the globals, then the library, then the pen with its faces, and this order matters because the
 * library needs CanvasKit when it is loaded. The test then clears the surface before each drawing
 * and compares the colours at chosen points.
 */
import type * as SkiaLibrary from '@shopify/react-native-skia'
import type * as SkiaPen from './skiaPen'

// The browser draws without this pen: here it gets the library's own browser build.
async function load() {
  const { readFileSync } = jest.requireActual('fs')
  const file = 'canvaskit-wasm/bin/full/canvaskit'
  const wasmBinary = readFileSync(jest.requireActual('path').resolve('node_modules', `${file}.wasm`))
  Object.assign(globalThis, { CanvasKit: await jest.requireActual(file)({ wasmBinary }) })
  window.matchMedia = (() => ({ matches: false })) as never
  Object.assign(globalThis, { TextEncoder: jest.requireActual('util').TextEncoder })
  const { Skia } = jest.requireActual<typeof SkiaLibrary>('@shopify/react-native-skia')
  const pen = jest.requireActual<typeof SkiaPen>('./skiaPen')
  // Nunito-Bold is needed besides the first face, as adding it is what sets the second face for
  // borrowed letters.
  for (const face of ['Fredoka-SemiBold', 'Nunito-Bold'] as const) {
    const bytes = Uint8Array.from(readFileSync(`assets/fonts/${face}.ttf`))
    const typeface = Skia.Typeface.MakeFreeTypeFaceFromData(Skia.Data.fromBytes(bytes))
    if (typeface) pen.addTypeface(face, typeface)
  }
  return { Skia, ...pen }
}

const BOX = { x: 10, y: 10, width: 40, height: 20 }

test("the phone's pen paints what the grid asks for", async () => {
  const { Skia, measureText, penOn } = await load()
  const surface = Skia.Surface.Make(60, 40)
  const canvas = surface?.getCanvas()
  if (!surface || !canvas) throw new Error('No surface')
  const pen = penOn(canvas)
  const colorAt = (x: number, y: number) => {
    surface.flush()
    const pixels = canvas.readPixels(x, y, { width: 1, height: 1, colorType: 4, alphaType: 2 })
    // Each channel is rounded to the nearest multiple of 51, so small differences in blending do
    // not count: 150 becomes 153.
    return [...(pixels ?? [])].map(channel => Math.round(Number(channel) / 51) * 51)
  }
  const painted = (paint: () => void, ...points: [number, number][]) => {
    canvas.clear(Skia.Color('#000000'))
    paint()
    return points.map(([x, y]) => colorAt(x, y).slice(0, 3).join())
  }

  // The second point is the corner of the box, which a radius of 8 leaves unpainted.
  expect(painted(() => pen.roundRect(BOX, 8, '#FF0000'), [30, 20], [10, 10])).toEqual(['255,0,0', '0,0,0'])
  // 0.6 of 255 over black is 153.
  expect(painted(() => pen.roundRect(BOX, 8, '#FF0000', 0.6), [30, 20])).toEqual(['153,0,0'])
  expect(painted(() => pen.brim(BOX, 8, 4, '#FF0000'), [30, 11], [30, 20])).toEqual(['255,0,0', '0,0,0'])
  // A line of 4 inside the box covers y from 10 to 14. Centred on the edge it would reach up to 8,
  // which the third point rules out.
  expect(painted(() => pen.outline(BOX, 8, 4, '#FF0000'), [30, 11], [30, 20], [30, 8])).toEqual([
    '255,0,0',
    '0,0,0',
    '0,0,0',
  ])
  const fade = { from: { x: 10, y: 0 }, to: { x: 50, y: 0 }, colors: ['#FF0000', '#0000FF'], stops: [0, 1] }
  // The pixel at 49 has its middle at 49.5, almost 99% of the way, and is rounded to pure blue.
  expect(painted(() => pen.polygon([10, 10, 50, 10, 50, 30, 10, 30], fade), [10, 20], [49, 20])).toEqual([
    '255,0,0',
    '0,0,255',
  ])
  const inner = { x: 20, y: 10, width: 10, height: 20 }
  // The shift by 10 puts the box at x from 10 to 50, and the clip leaves 20 to 30 of it.
  const cut = () =>
    pen.inside(inner, () => pen.at(10, 0, () => pen.roundRect({ ...BOX, x: 0 }, 0, '#FF0000')))
  expect(painted(cut, [25, 20], [15, 20], [35, 20])).toEqual(['255,0,0', '0,0,0', '0,0,0'])

  const font = { face: 'Fredoka-SemiBold', size: 30 } as const // which lacks this letter
  const letter = () => pen.text('č', 0, 30, font, '#FF0000')
  // Which pixels the letter covers depends on its shape, so a row across its whole width is read,
  // and a single one in full red is enough.
  const across = Array.from({ length: Math.ceil(measureText('č', font).width) }, (_, x): [number, number] => [
    x,
    22,
  ])
  expect(painted(letter, ...across)).toContain('255,0,0')
})
