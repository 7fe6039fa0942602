// Draws the pictures that the makers' console offers for announcements: node scripts/mascot/newsPictures.mjs
import { writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { findBrowser } from '../browser.mjs'
import { POSES } from './poses.mjs'
import { GRADIENT, vocco } from './vocco.mjs'

const OUT = 'assets/announcements'
const [WIDTH, HEIGHT] = [640, 360]

const PICTURES = {
  welcome: { pose: 'Vocco_01Wave', colors: ['#5829E8', '#B23CF0'] },
  challenge: { pose: 'Vocco_06TrophyHold', colors: ['#0B5C6B', '#21B39B'] },
  'new-beat': { pose: 'Vocco_07CoolShades', colors: ['#1B1038', '#5B2A9D'] },
  party: { pose: 'Vocco_11JumpYay', colors: ['#C2306B', '#FF9A4D'] },
  stage: { pose: 'Vocco_05MicHold', colors: ['#232A5C', '#4F74D9'] },
  tip: { pose: 'Vocco_13ThinkUp', colors: ['#7A3E12', '#E0A02E'] },
}

const scene = ({ pose, colors: [from, to] }) => `
  <svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="-480 -270 960 540">
    <linearGradient id="sky" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect x="-480" y="-270" width="960" height="540" fill="url(#sky)"/>
    <g fill="none" stroke="#fff" stroke-opacity="0.12" stroke-width="26">
      <circle r="230"/><circle r="330"/><circle r="430"/>
    </g>
    ${GRADIENT}<g transform="scale(0.92)">${vocco(POSES[pose])}</g>
  </svg>`

const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage()
for (const [name, picture] of Object.entries(PICTURES)) {
  const drawing = `data:image/svg+xml;base64,${Buffer.from(scene(picture)).toString('base64')}`
  const webp = await page.evaluate(
    async ({ drawing, width, height }) => {
      const image = new Image(width, height)
      image.src = drawing
      await image.decode()
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      canvas.getContext('2d').drawImage(image, 0, 0, width, height)
      return canvas.toDataURL('image/webp', 0.8)
    },
    { drawing, width: WIDTH, height: HEIGHT },
  )
  writeFileSync(`${OUT}/${name}.webp`, Buffer.from(webp.split(',')[1], 'base64'))
}
await browser.close()
