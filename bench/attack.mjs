// What a player may meet at worst: pages that die in games, two tabs at once, hosts in trouble at a start or an update.
import { chromium } from '@playwright/test'
import { serveMoving, TROUBLES, versionOf } from '../e2e/updates/movingHost.mjs'
import { findBrowser } from '../scripts/browser.mjs'
import { serve } from '../scripts/serve.mjs'
import { figure } from './_figures.mjs'
import { inTime } from './_page.mjs'

const GAMES = 8
const TURNS = 9
const LIMIT_MS = 60_000
/** A bar is on the device two seconds after it was played, however the page ends. */
const SAVED_AFTER_MS = 2500
const KEPT_AFTER_MS = 2000

const server = await serve('dist', 0)
const url = `http://localhost:${server.address().port}/`
const browser = await chromium.launch({ executablePath: findBrowser() })

async function openContext(options) {
  const context = await browser.newContext({
    reducedMotion: 'reduce',
    viewport: { width: 390, height: 844 },
    ...options,
  })
  context.setDefaultTimeout(LIMIT_MS)
  return context
}

const stored = (page, key) => page.evaluate(name => JSON.parse(localStorage.getItem(`@Lyrivo:${name}`)), key)

/** As somebody who has played before. */
async function openHome(context) {
  const page = await context.newPage()
  await page.addInitScript(() => {
    const key = '@Lyrivo:stats'
    const stats = { version: 1, hasCompletedOnboarding: true, totalBarsPlayed: 100 }
    if (!localStorage.getItem(key)) localStorage.setItem(key, JSON.stringify(stats))
    window.onGridFrame = beat => {
      window.drawnBeat = beat
    }
  })
  await page.goto(url)
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  return page
}

/** How many of the bars that were played the next start does not know. */
async function killInGame(waitMs) {
  const context = await openContext({ serviceWorkers: 'block' })
  const page = await openHome(context)
  const play = page.getByRole('main').getByRole('button', { name: 'Play', exact: true }).last()
  await play.click()
  await page.getByRole('heading', { name: 'Customize Your Game' }).waitFor()
  await play.click()
  await page.waitForFunction(() => window.drawnBeat > 1)
  await page.waitForTimeout(waitMs)
  const beat = await page.evaluate(() => window.drawnBeat)
  await page.waitForTimeout(SAVED_AFTER_MS)
  await page.close()
  const { totalBarsPlayed } = await stored(await openHome(context), 'stats')
  await context.close()
  return Math.max(0, 100 + Math.floor(beat / 4) + 1 - totalBarsPlayed)
}

/** How many changes are gone when two tabs have made them by turns. */
async function changeByTurns() {
  const context = await openContext({ serviceWorkers: 'block' })
  const tabs = [await openHome(context), await openHome(context)]
  const switches = []
  for (const tab of tabs) {
    await tab
      .getByRole('link', { name: 'Settings' })
      .or(tab.getByRole('button', { name: 'Settings' }))
      .click()
    await tab.getByRole('link', { name: /^Content Filter/ }).click()
    switches.push(tab.getByRole('switch'))
  }
  let lost = 0
  for (let turn = 0; turn < TURNS; turn++) {
    const before = Object.values((await stored(tabs[0], 'preferences')).contentFilters)
    const [first, second] = [turn % 3, (turn + 1) % 3]
    await switches[0].nth(first).click()
    await switches[1].nth(second).click()
    const countLost = async () => {
      const after = Object.values((await stored(tabs[0], 'preferences')).contentFilters)
      return [first, second].filter(index => after[index] === before[index]).length
    }
    // A change is written once the other tab has given way.
    for (let waited = 0; waited < KEPT_AFTER_MS && (await countLost()) > 0; waited += 20) {
      await tabs[0].waitForTimeout(20)
    }
    lost += await countLost()
  }
  await context.close()
  return lost
}

const ageGate = page => page.getByRole('button', { name: 'I am 13 or older' })

/** A first visit while the host is in trouble: the page says so, and one press leads in once the host is well. */
async function visitDespite(host, kind) {
  const context = await openContext({ serviceWorkers: 'block' })
  const page = await context.newPage()
  const mustWait = kind === 'isSilent' || kind === 'stopsHalfWay'
  if (mustWait) await page.clock.install()
  host.trouble = { kind, at: host.firstScript }
  await page.goto(host.url, { waitUntil: 'commit' })
  await page.getByText(/^Lyrivo (is warming up …|could not .*)$/).waitFor()
  if (mustWait) await page.clock.runFor(20_000)
  const tryAgain = page.getByRole('button', { name: 'Try again' })
  await tryAgain.waitFor()
  host.trouble = null
  await tryAgain.click()
  await ageGate(page).waitFor()
  await context.close()
}

/** Until the browser has looked for a new version, and has taken or refused it. */
const lookForUpdate = page =>
  page.evaluate(async () => {
    const { active } = await navigator.serviceWorker.ready
    const answer = new Promise(done => {
      navigator.serviceWorker.addEventListener('message', done, { once: true })
    })
    active.postMessage('keep')
    await answer
  })

/** Whether a player who has the app is kept from it, or from its next version, by what happens to an update. */
async function updateDespite(host, kind) {
  const context = await openContext({})
  const page = await context.newPage()
  const start = async (...versions) => {
    await page.goto(host.url).catch(() => {}) // a version that takes over loads the page once more
    const opened = Date.now()
    while (!versions.includes(await versionOf(page).catch(() => 0))) {
      if (Date.now() - opened > LIMIT_MS) throw new Error(`Version ${versions.join(' or ')} does not come`)
      await page.waitForTimeout(50)
    }
    await ageGate(page).waitFor()
  }
  const { version } = host
  await start(version)
  await lookForUpdate(page)
  await start(version)
  host.moveOn()
  host.trouble = { kind, at: /\.js$/ }
  const looking = lookForUpdate(page).catch(() => {}) // the page goes away meanwhile
  await page.waitForTimeout(1000)
  await start(version, version + 1) // only the labels may be wrong
  host.recover()
  await looking
  await lookForUpdate(page).catch(() => {}) // the last attempt may have come through by itself
  await start(version + 1)
  await context.close()
}

async function countFailures(works) {
  let failures = 0
  for (const [name, work] of works) {
    await inTime(work()).catch(error => {
      failures++
      host.recover()
      console.log(`  ${name}: ${error.message.split('\n')[0]}`)
    })
  }
  return failures
}

const waits = Array.from({ length: GAMES }, (_, index) => (index * 5500) / GAMES)
const halves = [waits.slice(0, GAMES / 2), waits.slice(GAMES / 2)]
const lostBars = []
for (const half of halves) lostBars.push(...(await inTime(Promise.all(half.map(killInGame)))))
const lostChanges = await inTime(changeByTurns())
server.closeAllConnections()
server.close()

const host = await serveMoving()
const visits = TROUBLES.map(kind => [`start, host ${kind}`, () => visitDespite(host, kind)])
const updates = TROUBLES.map(kind => [`update, host ${kind}`, () => updateDespite(host, kind)])
const lockedOut = await countFailures([...visits, ...updates])
host.close()
await browser.close()

const total = lostBars.reduce((sum, bars) => sum + bars, 0)
figure(`bars lost with ${GAMES} pages closed in games`, total, { unit: '', most: 0 })
figure(`changes lost of ${2 * TURNS} by two tabs`, lostChanges, { unit: '', most: 0 })
figure(`players locked out by ${visits.length + updates.length} troubles`, lockedOut, { unit: '', most: 0 })
