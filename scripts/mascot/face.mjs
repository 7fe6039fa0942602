// Vocco's face, around the middle of the body.
const INK = '#2A1466'

const BROWS = {
  calm: ['M -62 -66 q 20 -14 40 -4', 'M 22 -70 q 20 -10 40 4'],
  up: ['M -64 -78 q 20 -18 42 -6', 'M 22 -84 q 22 -12 42 6'],
  keen: ['M -64 -62 L -24 -56', 'M 24 -58 q 18 -16 40 -12'],
  sad: ['M -64 -52 q 18 -20 40 -22', 'M 24 -74 q 22 2 40 22'],
}

const MOUTHS = {
  smile: `<path d="M -34 28 Q 0 62 34 28" fill="none" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
  smirk: `<path d="M -24 38 Q 10 48 34 22" fill="none" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
  laugh: `<clipPath id="mouth"><path d="M -40 22 Q 0 32 40 22 Q 38 76 0 76 Q -38 76 -40 22 Z"/></clipPath>
    <path d="M -40 22 Q 0 32 40 22 Q 38 76 0 76 Q -38 76 -40 22 Z" fill="#5B1037" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>
    <g clip-path="url(#mouth)"><ellipse cx="0" cy="74" rx="24" ry="18" fill="#FF6F7D"/>
    <path d="M -42 14 h 84 v 20 q -42 10 -84 0 Z" fill="#FFF"/></g>
    <path d="M -40 22 Q 0 32 40 22 Q 38 76 0 76 Q -38 76 -40 22 Z" fill="none" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>`,
  rap: `<ellipse cx="2" cy="42" rx="20" ry="23" fill="#5B1037" stroke="${INK}" stroke-width="7"/>
    <ellipse cx="2" cy="55" rx="11" ry="7" fill="#FF6F7D"/>`,
  hm: `<path d="M -18 42 q 16 -10 34 -2" fill="none" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
  sad: `<path d="M -28 54 Q 0 26 28 54" fill="none" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
}

/** `look` moves the pupils: x to the right, y down, 1 as far as they go. */
function eyes(look, lid) {
  return [-40, 40]
    .map((x, index) => {
      const pupilX = x + look[0] * 10
      const pupilY = -18 + look[1] * 13
      return `<clipPath id="eye${index}"><ellipse cx="${x}" cy="-18" rx="25" ry="32"/></clipPath>
      <ellipse cx="${x}" cy="-18" rx="25" ry="32" fill="#FFF"/>
      <g clip-path="url(#eye${index})">
        <ellipse cx="${pupilX}" cy="${pupilY}" rx="14" ry="18" fill="${INK}"/>
        <circle cx="${pupilX + 5}" cy="${pupilY - 8}" r="5.5" fill="#FFF"/>
        <circle cx="${pupilX - 5}" cy="${pupilY + 7}" r="2.5" fill="#FFF" opacity=".7"/>
        <rect x="${x - 30}" y="-54" width="60" height="${lid * 64}" fill="#F09300" stroke="${INK}" stroke-width="6"/>
      </g>
      <ellipse cx="${x}" cy="-18" rx="25" ry="32" fill="none" stroke="${INK}" stroke-width="7"/>`
    })
    .join('')
}

const closedEyes = [-40, 40]
  .map(
    x =>
      `<path d="M ${x - 24} -10 Q ${x} -42 ${x + 24} -10" fill="none" stroke="${INK}" stroke-width="9" stroke-linecap="round"/>`,
  )
  .join('')

const shades = `
  <path d="M -112 -34 L -78 -30 M 78 -30 L 112 -34" stroke="${INK}" stroke-width="10" stroke-linecap="round"/>
  <path d="M -82 -42 H 82 L 76 -4 Q 70 16 44 16 Q 16 16 10 -14 Q 0 -24 -10 -14 Q -16 16 -44 16 Q -70 16 -76 -4 Z"
    fill="#1B0B47" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>
  <path d="M -64 -30 L -48 -30 L -66 -2 Z M -38 -30 L -30 -30 L -54 6 L -58 4 Z" fill="#B79CFF" opacity=".85"/>
  <path d="M 30 -30 L 46 -30 L 28 -2 L 24 -10 Z M 56 -30 L 64 -30 L 40 6 L 36 5 Z" fill="#B79CFF" opacity=".85"/>`

const tear = (x, y, size) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M 0 -14 Q 13 4 10 12 A 10.5 10.5 0 0 1 -10 12 Q -13 4 0 -14 Z"
    fill="#7FD4FF" stroke="${INK}" stroke-width="${5 / size}"/>
   <circle cx="${x - 3 * size}" cy="${y + 8 * size}" r="${2.6 * size}" fill="#FFF"/>`

export function face({
  brows = 'calm',
  mouth = 'smile',
  look = [0.15, 0],
  lid = 0,
  eyes: kind = 'open',
  tears = false,
}) {
  const cheeks = [-74, 74]
    .map(x => `<ellipse cx="${x}" cy="26" rx="17" ry="10" fill="#FF5A4E" opacity=".45"/>`)
    .join('')
  const sight = { open: () => eyes(look, lid), closed: () => closedEyes, shades: () => shades }[kind]()
  const browLines = BROWS[brows]
    .map(path => `<path d="${path}" fill="none" stroke="${INK}" stroke-width="10" stroke-linecap="round"/>`)
    .join('')
  return `${cheeks}${MOUTHS[mouth]}${sight}${kind === 'shades' ? '' : browLines}${tears ? tear(-62, 30, 1.25) : ''}`
}
