// What Vocco holds. The middle of the grip lies at 0/0 and the thing points up.
const INK = '#2A1466'

const mic = `
  <path d="M -9 -30 L 9 -30 L 7 46 Q 0 52 -7 46 Z" fill="#3D1F8F" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>
  <rect x="-15" y="-44" width="30" height="16" rx="6" fill="#FFEE88" stroke="${INK}" stroke-width="6"/>
  <circle cx="0" cy="-66" r="27" fill="#D9D3F0" stroke="${INK}" stroke-width="7"/>
  <path d="M -17 -84 L 17 -48 M -25 -70 L -2 -46 M 0 -88 L 25 -62 M 17 -84 L -17 -48 M 25 -70 L 2 -46 M 0 -88 L -25 -62"
    stroke="${INK}" stroke-width="2.5" opacity=".45"/>
  <ellipse cx="-9" cy="-77" rx="7" ry="5" fill="#FFF" transform="rotate(-32 -9 -77)"/>`

/** Seen from the front: the head covers the handle. */
const micFront = `
  <path d="M -10 0 L 10 0 L 13 44 L -13 44 Z" fill="#3D1F8F" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>
  <circle r="47" fill="#D9D3F0" stroke="${INK}" stroke-width="8"/>
  <path d="M -31 -31 L 31 31 M -44 -9 L 9 44 M -9 -44 L 44 9 M 31 -31 L -31 31 M 44 -9 L -9 44 M 9 -44 L -44 9"
    stroke="${INK}" stroke-width="3" opacity=".4"/>
  <path d="M -46 6 Q 0 22 46 6" fill="none" stroke="${INK}" stroke-width="7"/>
  <ellipse cx="-17" cy="-22" rx="12" ry="8" fill="#FFF" transform="rotate(-32 -17 -22)"/>`

const trophy = `
  <g stroke="${INK}" stroke-width="8" stroke-linejoin="round">
    <path d="M -46 -92 Q -84 -92 -76 -62 Q -70 -36 -34 -38 M 46 -92 Q 84 -92 76 -62 Q 70 -36 34 -38" fill="none"/>
    <path d="M -8 -24 L 8 -24 L 12 12 L -12 12 Z" fill="#E8A200"/>
    <path d="M -52 -106 L 52 -106 Q 52 -22 0 -18 Q -52 -22 -52 -106 Z" fill="#FFD23F"/>
    <rect x="-34" y="10" width="68" height="20" rx="5" fill="#3D1F8F"/>
  </g>
  <path d="M -36 -94 Q -36 -58 -20 -42" fill="none" stroke="#FFF6C9" stroke-width="9" stroke-linecap="round"/>
  <path d="M 4 -92 l 7 14 15 2 -11 11 3 15 -14 -7 -14 7 3 -15 -11 -11 15 -2 Z" fill="#FFF8DC" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`

const PROPS = { mic, micFront, trophy }

export const prop = (name, { x, y, angle = 0, size = 1 }) =>
  `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${size})">${PROPS[name]}</g>`
