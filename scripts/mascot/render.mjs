// Draws the mascot's pictures: node scripts/mascot/render.mjs
import { mkdirSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findBrowser } from '../browser.mjs'
import { POSES } from './poses.mjs'
import { GRADIENT, vocco } from './vocco.mjs'

const OUT = 'assets/images/characters/vocco'
const SIZE = 600

mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage({ viewport: { width: SIZE, height: SIZE } })
for (const [name, pose] of Object.entries(POSES)) {
  await page.setContent(`<body style="margin: 0">
    <svg width="${SIZE}" height="${SIZE}" viewBox="-272 -276 544 544">${GRADIENT}${vocco(pose)}</svg>`)
  await page.screenshot({ path: `${OUT}/${name}.png`, omitBackground: true })
}
await browser.close()
