// The first visit on a slow phone and a slow network.
import { figure, quantile } from './_figures.mjs'
import { slowDown, withPage } from './_page.mjs'
import { SLOW_4G, slowLine } from './_slowLine.mjs'

const VISITS = 3
const visits = []

/** Runs in the page and reports by itself: Playwright's own way of waiting would hold up the first text. */
function reportStart() {
  // The script starts before the document has a body; until then the optional chain gives
  // undefined and the poll simply goes on.
  const looking = setInterval(() => {
    if (!document.body?.textContent.includes('I am 13 or older')) return
    clearInterval(looking)
    // Waits for an idle moment, so work still queued when the text appears counts towards the
    // interactive time.
    requestIdleCallback(() => {
      const [text] = performance.getEntriesByName('first-contentful-paint')
      console.log(JSON.stringify({ text: text?.startTime, interactive: performance.now() }))
    })
  }, 20)
}

for (let visit = 0; visit < VISITS; visit++) {
  await withPage(async ({ page, url }) => {
    await slowDown(page, { network: false })
    const line = await slowLine(new URL(url).port, SLOW_4G)
    let scriptBytes = 0
    // Adds up the length each script response declares, which is its size as sent, after
    // compression. A response without the header counts as 0.
    page.on('response', response => {
      if (new URL(response.url()).pathname.endsWith('.js')) {
        scriptBytes += Number(response.headers()['content-length'] ?? 0)
      }
    })
    await page.addInitScript(reportStart)
    // Listens before the navigation, so that an early report is not missed. The brace tells it
    // from other console messages.
    const report = page.waitForEvent('console', message => message.text().startsWith('{'))
    await page.goto(`http://localhost:${line.address().port}/`, { waitUntil: 'commit' })
    // Without a paint entry, JSON leaves out the undefined text, and NaN takes its place here.
    const { text = Number.NaN, interactive } = JSON.parse((await report).text())
    visits.push({ text, interactive, kilobytes: scriptBytes / 1024 })
    line.close()
  })
}

const middle = key =>
  quantile(
    visits.map(visit => visit[key]),
    0.5,
  )
figure('text after', middle('text') / 1000, { unit: 's', digits: 2, most: 0.5 })
figure('interactive after', middle('interactive') / 1000, { unit: 's', digits: 2, most: 3, note: 'aim 2' })
figure('scripts before that', middle('kilobytes'), { unit: 'KB brotli', most: 350, note: 'aim 175' })
