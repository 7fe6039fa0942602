// Tap play: how true the ball is to the tapped clock, and what 250 bars leave in memory.
import { figure, shares } from './_figures.mjs'
import { button, findParts, openHome, playMode, withPage } from './_page.mjs'

/** At the fastest tempo that can be set, 250 bars pass in a minute. */
const FASTEST = 999
const BARS = 250

await withPage(async ({ page, url }) => {
  const devtools = await page.context().newCDPSession(page)
  const heap = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
  }
  const setTempo = async bpm => {
    await button(page, 'Manual').click()
    await page.getByRole('textbox', { name: 'BPM' }).fill(String(bpm))
    await page.keyboard.press('Enter')
  }
  await page.addInitScript(findParts, ['TapModeBPMTracker'])
  await openHome(page, url)
  await playMode(page, /No Beat/)
  await setTempo(90)
  await button(page, 'Play').click()
  await page.waitForTimeout(2000)
  await page.evaluate(() => {
    const { TapModeBPMTracker: tapped } = window.parts
    window.errors = []
    window.onGridFrame = drawn =>
      window.errors.push(Math.abs(drawn - tapped.readBeat()) * tapped.getState().msPerBeat)
  })
  await page.waitForTimeout(10_000)
  const errors = await page.evaluate(() => window.errors.splice(0))
  await page.evaluate(() => {
    window.onGridFrame = undefined
  })
  const before = await heap()
  await setTempo(FASTEST)
  await page.waitForTimeout((BARS * 4 * 60_000) / FASTEST)
  figure('ball from the clock', shares(errors, 0.5, 0.99), { digits: 1, most: 8 })
  figure('memory', (await heap()) - before, { unit: `MB more after ${BARS} bars`, digits: 1 })
})
