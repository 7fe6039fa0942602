// Draws the app's pictures from one source: the logo's tiles and the ball. Run it after changing either.
import { mkdirSync, readFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findBrowser } from './browser.mjs'

const OUT = 'assets/images'
const CREAM = '#FFF8DC'
const INK = '#2A1466'

const font = readFileSync('assets/fonts/Fredoka-SemiBold.ttf').toString('base64')

const CSS = `
  @font-face { font-family: Fredoka; src: url(data:font/ttf;base64,${font}) }
  body { margin: 0 }
  .picture { position: relative; overflow: hidden; display: flex; align-items: center; justify-content: center }
  .logo { display: flex; flex-direction: column; align-items: center; font: 48px/1.21 Fredoka }
  .tile { padding: 1px 24px; border-radius: 16px; background: ${CREAM}; color: ${INK} }
  .tile.dark { background: ${INK}; color: ${CREAM} }
  svg { position: absolute }`

/** The ball as it bounces over the start page, standing on the line y = ground. */
const ball = (x, ground, radius) => `
  <ellipse cx="${x}" cy="${ground}" rx="${radius * 0.75}" ry="${radius * 0.12}" fill="#000" opacity=".25"/>
  <circle cx="${x}" cy="${ground - radius}" r="${radius - 0.5}" fill="url(#ball)" stroke="#995200" stroke-width="${radius / 25}"/>
  <ellipse cx="${x - radius * 0.3}" cy="${ground - radius * 1.45}" rx="${radius * 0.26}" ry="${radius * 0.16}"
    fill="#FFF" opacity=".55" transform="rotate(-32 ${x - radius * 0.3} ${ground - radius * 1.45})"/>`

/** Where it came from: ever fainter discs along its last hop. */
function trail(x, ground, radius) {
  const discs = [0.3, 0.46, 0.61].map((way, index) => {
    const left = x - 4.2 * radius * way
    const top = ground - radius - 4.8 * radius * way * (1 - way)
    const size = radius * (0.4 - index * 0.09)
    return `<circle cx="${left}" cy="${top}" r="${size}" fill="#FFA500" opacity="${0.75 - index * 0.2}"/>`
  })
  return discs.join('')
}

const drawing = (width, height, shapes) => `
  <svg width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <radialGradient id="ball" cx="38%" cy="32%" r="60%">
      <stop offset="0" stop-color="#FFEE88"/><stop offset=".35" stop-color="#FFA500"/><stop offset="1" stop-color="#CC6600"/>
    </radialGradient>${shapes}
  </svg>`

const logo = ['LY', 'RI', 'VO']
  .map((word, index) => `<div class="tile ${index === 1 ? 'dark' : ''}">${word}</div>`)
  .join('')

/** On the launcher: the ball on the logo's first tile. A round mask leaves the middle 66 of 108. */
const emblem = drawing(
  108,
  108,
  `<rect x="29" y="52" width="50" height="29" rx="9" fill="${CREAM}"/>
  <text x="54" y="75.5" text-anchor="middle" font-family="Fredoka" font-size="27" fill="${INK}">LY</text>
  ${ball(61, 52, 12.5)}`,
)
const evening = 'background: linear-gradient(#7B4FFF, #5829E8 40%, #3D1F8F)'

const PICTURES = {
  'logo-ball': {
    width: 120,
    height: 90,
    scale: 4,
    html: drawing(120, 90, trail(72, 88, 25) + ball(72, 88, 25)),
  },
  splash: { width: 126, height: 180, scale: 4, html: `<div class="logo">${logo}</div>` },
  'icon-foreground': { width: 108, height: 108, scale: 4, html: emblem },
  // The same without the margin that a mask would take.
  icon: { width: 72, height: 72, scale: 7, html: emblem, style: evening },
  favicon: { width: 72, height: 72, scale: 1, html: emblem, style: `${evening}; border-radius: 18px` },
}

mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--no-sandbox'] })
for (const [name, { width, height, scale, html, style = '' }] of Object.entries(PICTURES)) {
  const page = await browser.newPage({ deviceScaleFactor: scale, viewport: { width, height } })
  await page.setContent(
    `<style>${CSS}</style><div class="picture" style="width:${width}px;height:${height}px;${style}">${html}</div>`,
  )
  await page.evaluate(() => document.fonts.ready)
  await page.screenshot({ path: `${OUT}/${name}.png`, omitBackground: true })
  await page.close()
}
await browser.close()
