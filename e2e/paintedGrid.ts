import type { Page } from '@playwright/test'

/** What a player sees of the grid in a paused game, read from its canvas: all places in its pixels. */
export const paintedGrid = (page: Page) =>
  page.evaluate(() => {
    const canvas = [...document.querySelectorAll('canvas')].find(({ offsetWidth }) => offsetWidth > 0)
    const context = canvas?.getContext('2d')
    if (!canvas || !context) throw new Error('There is no grid')
    const { width, height } = canvas
    const { data } = context.getImageData(0, 0, width, height)
    const colorAt = (x: number, y: number) => {
      const [red = 0, green = 0, blue = 0, alpha = 0] = data.subarray(4 * (y * width + x))
      return { red, green, blue, alpha }
    }
    const isOrange = (x: number, y: number) => {
      const { red, green, blue, alpha } = colorAt(x, y)
      return alpha > 200 && red > 220 && green > 100 && green < 190 && blue < 60
    }
    const isInk = (x: number, y: number) => {
      const { red, green, blue, alpha } = colorAt(x, y)
      return alpha > 200 && red + green + blue < 230
    }
    const columns = Array.from({ length: width }, (_, x) => x)
    const lines = Array.from({ length: height }, (_, y) => y)
    const middleOf = (places: number[]) => ((places[0] ?? Number.NaN) + (places.at(-1) ?? Number.NaN)) / 2

    const top = lines.find(y => columns.some(x => isOrange(x, y))) ?? 0
    const ballX = middleOf(columns.filter(x => isOrange(x, top + 6)))

    /** Those of the last column, from the first row down. */
    const words: { y: number; ink: number[] }[] = []
    let lastInk = Number.NEGATIVE_INFINITY
    for (const y of lines) {
      const ink = columns.filter(x => x > 0.75 * width && isInk(x, y))
      if (ink.length === 0) continue
      const word = y - lastInk < 6 ? words.pop() : undefined // an i has its dot
      const all = [...(word?.ink ?? []), ...ink].sort((a, b) => a - b)
      words.push({ y: word?.y ?? y, ink: all })
      lastInk = y
    }
    return {
      ballX,
      words: words.map(({ ink }) => ({ x: middleOf(ink), width: (ink.at(-1) ?? 0) - (ink[0] ?? 0) })),
      /** How light the first row is at each place from left to right. */
      light: columns.map(x => colorAt(x, words[0]?.y ?? 0).alpha),
    }
  })
