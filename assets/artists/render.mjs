// Turns the drawn portraits into the small pictures that the app shows: node assets/artists/render.mjs
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { chromium } from '@playwright/test'
import { findBrowser } from '../../scripts/browser.mjs'

const SIZE = 400
/**
 * The path ends in a slash, so file names can be appended to it directly.
 */
const folder = fileURLToPath(new URL('.', import.meta.url))
const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage()
for (const name of readdirSync(folder).filter(file => file.endsWith('.svg'))) {
  const drawing = `data:image/svg+xml;base64,${readFileSync(folder + name).toString('base64')}`
  // The function runs inside the browser page, where SIZE and this loop's variables do not exist;
  // everything it needs has to go in through the second argument.
  const picture = await page.evaluate(
    async ({ drawing, size }) => {
      const image = new Image(size, size)
      image.src = drawing
      // Drawing before the image has decoded would leave the canvas empty.
      await image.decode()
      const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size })
      canvas.getContext('2d').drawImage(image, 0, 0, size, size)
      return canvas.toDataURL('image/webp', 0.85)
    },
    { drawing, size: SIZE },
  )
  // The page returns `data:image/webp;base64,…`; only what follows the comma is the file itself.
  writeFileSync(folder + name.replace('.svg', '.webp'), Buffer.from(picture.split(',')[1], 'base64'))
}
await browser.close()
