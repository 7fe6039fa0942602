// Draws Vocco, the ball of the game grown arms and legs, in one pose. The body's middle lies at 0/0.
import { face } from './face.mjs'
import { hand } from './hands.mjs'
import { prop } from './props.mjs'

const INK = '#2A1466'
const CREAM = '#FFF8DC'
const OUTLINE = 7
const BODY = 126
const GROUND = 238

const limb = (path, width) => `
  <path d="${path}" fill="none" stroke="${INK}" stroke-width="${width + 2 * OUTLINE}" stroke-linecap="round"/>
  <path d="${path}" fill="none" stroke="#E88400" stroke-width="${width}" stroke-linecap="round"/>`

/** `side` is -1 for the left of the picture and 1 for the right; `bend` is the elbow. */
function arm(side, { to, bend, hand: shape = 'fist', angle = 0, thumb = side }) {
  const [x, y] = to
  return (
    limb(`M ${side * 112} 34 Q ${bend[0]} ${bend[1]} ${x} ${y}`, 18) +
    hand(shape, { x, y, angle, mirrored: thumb > 0, ink: INK, color: CREAM, outline: OUTLINE })
  )
}

const shoe = (x, y, side, angle) => `
  <g transform="translate(${x} ${y}) rotate(${angle}) scale(${side} 1)" stroke="${INK}" stroke-width="${OUTLINE}" stroke-linejoin="round">
    <path d="M -22 -14 L 16 -14 Q 20 4 40 8 Q 58 12 58 30 L -26 30 Q -28 6 -22 -14 Z" fill="#8E63FF"/>
    <path d="M 34 7 Q 58 10 58 30 L 34 30 Q 28 16 34 7 Z" fill="${CREAM}"/>
    <rect x="-31" y="26" width="92" height="15" rx="7" fill="${CREAM}"/>
    <path d="M 10 -4 L 24 -10 M 16 6 L 30 0" stroke="${CREAM}" stroke-width="6" stroke-linecap="round"/>
  </g>`

function leg(side, { to = [side * 50, GROUND - 38], bend, turn = 0 }) {
  const [x, y] = to
  const [bendX, bendY] = bend ?? [side * 50, (y + 100) / 2]
  return limb(`M ${side * 42} 104 Q ${bendX} ${bendY} ${x} ${y - 8}`, 20) + shoe(x, y, side, turn)
}

const headphones = `
  <path d="M -132 -14 C -140 -190 140 -190 132 -14" fill="none" stroke="${INK}" stroke-width="32"/>
  <path d="M -132 -14 C -140 -190 140 -190 132 -14" fill="none" stroke="${CREAM}" stroke-width="18"/>`

const cups = [-1, 1]
  .map(
    side => `<g transform="scale(${side} 1)" stroke="${INK}" stroke-width="${OUTLINE}">
    <rect x="106" y="-46" width="24" height="76" rx="11" fill="#3D1F8F"/>
    <rect x="124" y="-38" width="30" height="60" rx="14" fill="#8E63FF"/>
    <path d="M 141 -22 v 22" stroke="${CREAM}" stroke-width="6" stroke-linecap="round"/></g>`,
  )
  .join('')

const body = `
  <circle r="${BODY}" fill="url(#ball)" stroke="${INK}" stroke-width="${OUTLINE + 1}"/>
  <path d="M -98 62 A 116 116 0 0 0 98 62 A 132 132 0 0 1 -98 62 Z" fill="#B35200" opacity=".35"/>
  <ellipse cx="-52" cy="-92" rx="27" ry="13" fill="#FFF" opacity=".6" transform="rotate(-28 -52 -92)"/>`

/** Where it came from, as behind the ball in the game. */
const trail = `<g fill="#FFA500">
  <circle cx="-96" cy="196" r="26" opacity=".6"/><circle cx="-136" cy="238" r="18" opacity=".42"/><circle cx="-164" cy="270" r="11" opacity=".28"/></g>`

const marks = paths =>
  `<path d="${paths}" fill="none" stroke="${CREAM}" stroke-width="10" stroke-linecap="round"/>`

/**
 * A pose names what differs from standing still. `lift` is how high the feet are off the ground; `lean` turns the
 * whole figure; the arms in `front` reach over the body.
 */
export function vocco({
  left,
  right,
  front = [],
  legs = {},
  lean = 0,
  lift = 0,
  props = [],
  lines = '',
  ...look
}) {
  const arms = { left: left && arm(-1, left), right: right && arm(1, right) }
  const behind = ['left', 'right'].filter(side => !front.includes(side)).map(side => arms[side])
  const held = over => props.filter(item => Boolean(item.over) === over).map(item => prop(item.name, item))
  return `
  <ellipse cx="0" cy="${GROUND + 8}" rx="${118 - lift * 0.5}" ry="${15 - lift * 0.05}" fill="#000" opacity=".25"/>
  <g transform="translate(0 ${-lift}) rotate(${lean} 0 ${lift ? 0 : GROUND})">
    ${lift ? trail : ''}
    ${leg(-1, legs.left ?? {})}${leg(1, legs.right ?? {})}
    ${headphones}${behind.join('')}${body}${face(look)}${cups}
    ${held(false).join('')}${front.map(side => arms[side]).join('')}${held(true).join('')}
    ${lines && marks(lines)}
  </g>`
}

export const GRADIENT = `<radialGradient id="ball" cx="38%" cy="30%" r="72%">
  <stop offset="0" stop-color="#FFE680"/><stop offset=".42" stop-color="#FFA81A"/><stop offset="1" stop-color="#E06A00"/></radialGradient>`
