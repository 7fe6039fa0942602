// A page of the production web build in a real browser, for the benchmarks.
import { chromium } from '@playwright/test'
import { findBrowser } from '../scripts/browser.mjs'
import { serve } from '../scripts/serve.mjs'

const FLAGS = ['--disable-background-networking', '--disable-component-update', '--disable-sync']

/** For whatever has to appear, also on a busy machine. */
export const WAIT_MS = 2 * 60_000
/** Several times what the longest work takes. */
const LIMIT_MS = 8 * 60_000

/** Playwright itself lets a page's answer take for ever. */
export function inTime(work) {
  let timer
  const limit = new Promise((_, reject) => {
    timer = setTimeout(() => reject(new Error(`Not done after ${LIMIT_MS / 60_000} minutes`)), LIMIT_MS)
  })
  return Promise.race([work, limit]).finally(() => clearTimeout(timer))
}

export async function withPage(work, options = {}, launch = {}) {
  const server = await serve('dist', 0)
  const browser = await chromium.launch({ executablePath: findBrowser(), args: FLAGS, ...launch })
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, ...options })
    context.setDefaultTimeout(WAIT_MS)
    const page = await context.newPage()
    await inTime(work({ page, url: `http://localhost:${server.address().port}/`, browser: context }))
  } finally {
    await browser.close()
    server.close()
  }
}

/** A slow phone on a slow network. */
export async function slowDown(page, { cpu = 4, network = true } = {}) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: cpu })
  if (!network) return
  const bytesPerSecond = 1.6e6 / 8
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: bytesPerSecond,
    uploadThroughput: bytesPerSecond,
  })
}

/** Runs in the page: notes when the player acts, and what blocks the page. */
export function watch() {
  window.blocks = []
  new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) window.blocks.push(duration)
  }).observe({ type: 'longtask' })
  const noteTime = ({ timeStamp }) => {
    window.actedAt = timeStamp
  }
  addEventListener('input', noteTime, true)
  addEventListener('pointerdown', noteTime, true)
  /** From the player's last act to the frame that shows the text. */
  window.timeTo = text =>
    new Promise((resolve, reject) => {
      const end = performance.now() + 60_000
      const look = () => {
        const isShown = document.body.textContent.includes(text)
        if (!isShown && performance.now() > end) return reject(new Error(`“${text}” does not show`))
        requestAnimationFrame(isShown ? () => resolve(performance.now() - window.actedAt) : look)
      }
      look()
    })
}

export const timeTo = (page, text) => page.evaluate(text => window.timeTo(text), text)

/** Runs before the app and keeps what it exports under these names at hand, as `window.parts`. */
export function findParts(names) {
  let define
  window.parts = {}
  const watched = (factory, ...rest) =>
    define(
      (...parts) => {
        factory(...parts)
        const { exports } = parts[4]
        for (const name of names) {
          if (!exports || !Object.hasOwn(exports, name)) continue
          Object.defineProperty(window.parts, name, { configurable: true, get: () => exports[name] })
        }
      },
      ...rest,
    )
  Object.defineProperty(window, '__d', {
    configurable: true,
    get: () => define && watched,
    set(value) {
      define = value
    },
  })
}

/** The button of the screen in front. */
export const button = (page, name) => page.getByRole('main').getByRole('button', { name, exact: true }).last()

/** From the start page to the home menu, as a developer who has played before. */
export async function openHome(page, url) {
  await page.addInitScript(() => {
    localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    localStorage.setItem('@Lyrivo:dev_mode', 'true')
  })
  await page.goto(url)
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
}

/** From the home menu to the choice of a vibe. */
export async function openVibes(page) {
  await page.getByRole('button', { name: 'Tools', exact: true }).click()
  await page.getByRole('button', { name: 'Beat Library' }).click()
}

/** On the page of vibes. */
export const allBeats = page => page.getByRole('button', { name: /^Browse All Beats/ })

/** From the home menu into one of the game modes. */
export async function playMode(page, mode) {
  await button(page, 'Play').click()
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: mode }).click()
  await button(page, 'Play').click()
  await button(page, 'Leave the game').waitFor()
}
