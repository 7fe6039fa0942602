/*
 * Paints the ball into a square picture, a shaded disc first and its rim over it.
 */
import type { Picture, RecordPicture } from './drawing'

/** Lit from above on the left. */
export function recordBall(record: RecordPicture, size: number): Picture {
  const disc = { x: 1, y: 1, width: size - 2, height: size - 2 }
  const light = {
    from: { x: size * 0.38, y: size * 0.32 },
    radius: size * 0.6,
    colors: ['#FFEE88', '#FFA500', '#CC6600'],
    stops: [0, 0.35, 1],
  }
  // An outline stays inside its box, so this line covers 0.5 to 1.5 and hides the disc's edge at
  // 1.
  const rim = { x: 0.5, y: 0.5, width: size - 1, height: size - 1 }
  return record(size, size, pen => {
    pen.roundRect(disc, disc.width / 2, light)
    pen.outline(rim, rim.width / 2, 1, '#995200')
  })
}
