// The first visit on a slow phone and a slow network.
import { figure, quantile } from './_figures.mjs'
import { slowDown, withPage } from './_page.mjs'
import { SLOW_4G, slowLine } from './_slowLine.mjs'

const VISITS = 3
const visits = []

for (let visit = 0; visit < VISITS; visit++) {
  await withPage(async ({ page, url }) => {
    await slowDown(page, { network: false })
    const line = await slowLine(new URL(url).port, SLOW_4G)
    let scriptBytes = 0
    page.on('response', response => {
      if (new URL(response.url()).pathname.endsWith('.js')) {
        scriptBytes += Number(response.headers()['content-length'] ?? 0)
      }
    })
    await page.goto(`http://localhost:${line.address().port}/`, { waitUntil: 'commit' })
    await page.getByRole('button', { name: 'I am 13 or older' }).waitFor()
    const bytes = scriptBytes
    const [text, interactive] = await page.evaluate(
      () =>
        new Promise(resolve => {
          const paint = performance.getEntriesByName('first-contentful-paint')[0]
          requestIdleCallback(() => resolve([paint?.startTime ?? Number.NaN, performance.now()]))
        }),
    )
    visits.push({ text, interactive, kilobytes: bytes / 1024 })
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
