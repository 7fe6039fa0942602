// A new player's beats come from a host that breaks off, and the page is closed at any step. Then all of them come at
// once while the tutorial is on show.
import { chromium } from '@playwright/test'
import { interruptDownloads, numbersFrom, serveBrokenly } from '../e2e/beats/brokenHost.mjs'
import { findBrowser } from '../scripts/browser.mjs'
import { figure } from './_figures.mjs'
import { inTime, slowDown, WAIT_MS, watch, withPage } from './_page.mjs'

const RUNS = Number(process.env.RUNS ?? 100)
const AT_ONCE = 4
const LONGEST_WAIT_MS = 1000

const browser = await chromium.launch({ executablePath: findBrowser() })
const random = numbersFrom(7)
/**
 * Drawn before any run begins, so the list does not depend on how the workers share it out.
 */
const waits = Array.from({ length: RUNS }, () => random() * LONGEST_WAIT_MS)
const results = []

async function work(seed) {
  const host = await serveBrokenly(seed)
  // The workers share `waits` as a queue. Nothing is awaited between looking and taking, so no
  // wait is used twice. The test is for `undefined` because a wait of 0 is a valid one.
  for (let wait = waits.pop(); wait !== undefined; wait = waits.pop()) {
    // A new context has empty storage, which makes each run a new player's first start.
    const context = await browser.newContext({ serviceWorkers: 'block' })
    context.setDefaultTimeout(WAIT_MS)
    results.push(await inTime(interruptDownloads(context, host, wait)))
    await context.close()
  }
  host.close()
}
await Promise.all(Array.from({ length: AT_ONCE }, (_, index) => work(index + 1)))
await browser.close()

const total = count => results.reduce((sum, result) => sum + count(result), 0)
figure('interrupted starts', results.length, { unit: '' })
// `arrived` is a number and `broken` a list: 12 arrived with 1 broken makes 11 whole. At least one
// is demanded, since the zeros wanted below would prove nothing if no beat had come.
figure(
  'beats that arrived whole',
  total(({ arrived, broken }) => arrived - broken.length),
  { unit: '', least: 1 },
)
figure(
  'broken files kept',
  total(({ broken }) => broken.length),
  { unit: '', most: 0 },
)
figure(
  'beats wrongly marked',
  total(({ absent }) => absent.length),
  { unit: '', most: 0 },
)

const BEATS = 10

await withPage(async ({ page, url }) => {
  await slowDown(page, { network: false })
  await page.addInitScript(watch)
  // Listened for before the page opens, as the request could otherwise pass unseen.
  const firstBeat = page.waitForRequest(/\/beats\//)
  await page.goto(url)
  await firstBeat
  const blocks = await page.evaluate(async beats => {
    // A fresh list once the first beat is asked for: what held the page up before belongs to the
    // start.
    window.blocks = []
    const count = () => {
      const kept = JSON.parse(localStorage.getItem('@Lyrivo:downloadedBeats') ?? '{}').beats ?? {}
      return Object.values(kept).filter(Boolean).length
    }
    while (count() < beats) await new Promise(resolve => setTimeout(resolve, 100))
    return window.blocks
  }, BEATS)
  // The 0 stands in when nothing blocked, as `Math.max()` of no numbers is -Infinity.
  figure(`${BEATS} beats hold up the page`, Math.max(0, ...blocks), {
    most: 100,
    note: `${blocks.length} times`,
  })
})
