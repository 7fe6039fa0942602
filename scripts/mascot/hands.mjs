// Vocco's hands. A hand is a set of round strokes around its wrist at 0/0; it points up, its thumb to the right.
const FINGER = 17
const PALM = 40

const palm = [0, -16, 0, -22, PALM]

/** Each stroke: from x/y to x/y with a width. */
const STROKES = {
  open: [
    palm,
    [-15, -30, -27, -58, FINGER],
    [-4, -34, -7, -68, FINGER],
    [9, -32, 15, -64, FINGER],
    [12, -14, 36, -30, FINGER],
  ],
  point: [palm, [9, -26, 13, -70, FINGER + 1], [12, -10, 26, -20, FINGER]],
  thumbUp: [
    [0, -16, 0, -20, PALM + 4],
    [13, -22, 16, -62, FINGER + 2],
  ],
  fist: [
    [0, -16, 0, -20, PALM + 6],
    [10, -8, 20, -20, FINGER],
  ],
  flat: [
    palm,
    [-12, -28, -14, -62, FINGER],
    [0, -30, 0, -68, FINGER],
    [12, -28, 14, -62, FINGER],
    [14, -12, 28, -26, FINGER],
  ],
}

/** The folds between closed fingers. */
const FOLDS = {
  point: 'M -16 -30 q 6 6 14 2 M -17 -19 q 7 6 15 2',
  thumbUp: 'M -18 -26 q 8 5 17 1 M -19 -15 q 8 5 17 1',
  fist: 'M -12 -36 q 2 8 0 14 M -1 -38 q 2 8 0 14 M 10 -36 q 2 6 0 10',
  open: '',
  flat: '',
}

const line = ([x1, y1, x2, y2, width], color, more = 0) =>
  `<path d="M ${x1} ${y1} L ${x2} ${y2}" stroke="${color}" stroke-width="${width + more}" stroke-linecap="round"/>`

export function hand(shape, { x, y, angle, mirrored, ink, color, outline }) {
  const strokes = STROKES[shape]
  return `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${mirrored ? -1 : 1} 1)">
    ${strokes.map(stroke => line(stroke, ink, 2 * outline)).join('')}
    ${strokes.map(stroke => line(stroke, color)).join('')}
    <path d="${FOLDS[shape]}" stroke="${ink}" stroke-width="4" stroke-linecap="round" fill="none"/>
  </g>`
}
